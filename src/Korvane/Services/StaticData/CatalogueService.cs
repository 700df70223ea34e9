namespace Korvane.Services.StaticData;

/// <summary>A service that rebuilds its records from each post of its section, from initialisation to tear-down.</summary>
public abstract class CatalogueService : Service
{
    // Kept, because the config service may be gone by the time this one is torn down.
    private NotificationCenter<ConfigEvents>? _sections;

    protected bool Observe(ConfigEvents section, NotificationCenter<ConfigEvents>.NotificationDelegate handler)
    {
        _sections = ConfigService.Instance.NotificationCenter;
        _sections.AddObserver(handler, section);
        return true;
    }

    protected override void TearDownImpl() => _sections?.RemoveAllObserver(this);
}

/// <summary>A <see cref="CatalogueService"/> that is also published as the single instance of its type.</summary>
public abstract class CatalogueService<T> : Service<T>
    where T : CatalogueService<T>
{
    private NotificationCenter<ConfigEvents>? _sections;

    protected bool Observe(ConfigEvents section, NotificationCenter<ConfigEvents>.NotificationDelegate handler)
    {
        _sections = ConfigService.Instance.NotificationCenter;
        _sections.AddObserver(handler, section);
        return true;
    }

    protected override void TearDownImpl() => _sections?.RemoveAllObserver(this);
}
