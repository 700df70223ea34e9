namespace Korvane.Services.UserData;

/// <summary>Subscribes a service to sections of the player state and of the game parameters.</summary>
internal static class SectionHubs
{
    /// <returns>True, so that an initialisation can end with it.</returns>
    public static bool Observe(PlayerStateEvents section, NotificationCenter<PlayerStateEvents>.NotificationDelegate handler)
    {
        PlayerStateService.Instance.NotificationCenter.AddObserver(handler, section);
        return true;
    }

    /// <inheritdoc cref="Observe(PlayerStateEvents, NotificationCenter{PlayerStateEvents}.NotificationDelegate)"/>
    public static bool Observe(ConfigEvents section, NotificationCenter<ConfigEvents>.NotificationDelegate handler)
    {
        ConfigService.Instance.NotificationCenter.AddObserver(handler, section);
        return true;
    }

    /// <summary>Ends all of a service's subscriptions. At quit either hub may already be gone.</summary>
    public static void Leave(Service observer)
    {
        PlayerStateService.Current?.NotificationCenter.RemoveAllObserver(observer);
        ConfigService.Current?.NotificationCenter.RemoveAllObserver(observer);
    }
}
