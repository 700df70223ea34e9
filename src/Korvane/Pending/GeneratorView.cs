/*
 * Plain class with no members, which does not derive from View.
 */
namespace Korvane.Meta.Views;

public sealed class GeneratorView;
