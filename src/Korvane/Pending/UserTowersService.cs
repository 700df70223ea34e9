/*
 * Finds no tower for any id and reports zero construction time; the visual settings calls do
 * nothing.
 */
namespace Korvane.Services.UserData;

public sealed class UserTowersService : Service
{
    public int GetMaxConstructionTime() => 0;

    public UserTowerParameters? TowerForId(int id) => null;

    public void PreloadVisualSettings() { }

    public void UnloadVisualSettings() { }
}
