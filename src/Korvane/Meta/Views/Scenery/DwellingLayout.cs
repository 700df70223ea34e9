/*
 * Adds nothing to StructureLayout but a type for DwellingView to ask for.
 */
namespace Korvane.Meta.Views;

public sealed class DwellingLayout : StructureLayout;
