/*
 * Immutable pair of item id and value; equal contents compare as equal.
 */
namespace Korvane.Services.UserData;

public sealed record ProductItemParameters(string Id, int Value);
