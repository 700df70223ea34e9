/*
 * Selected helicopter id, which may be null; two records with the same id are equal.
 */
namespace Korvane.Play.Battles;

public sealed record PlayerParameters(string? SelectedHelicopterId);
