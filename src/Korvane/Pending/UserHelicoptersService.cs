/*
 * Keeps the helicopters by string key and a list of bonus abilities, both empty at first; the
 * visual settings calls do nothing.
 */
namespace Korvane.Services.UserData;

public sealed class UserHelicoptersService : Service
{
    public void PreloadVisualSettings() { }

    public void UnloadVisualSettings() { }

    public Dictionary<string, UserHelicopter> Helicopters { get; } = [];

    public List<string> ExtraBonusAbilities { get; } = [];
}
