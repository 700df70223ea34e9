/*
 * Looks up placeholders by name and returns null, not an empty list, so callers must check before
 * looping.
 */
namespace Korvane.Play.Views;

public sealed class PlaceholdersLayout : Behaviour
{
    public List<SceneObject>? GetPlaceholders(string? name) => null;
}
