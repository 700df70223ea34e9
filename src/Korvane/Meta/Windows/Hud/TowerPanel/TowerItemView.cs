/*
 * Builds the cards of the tower panel on a template taken from a pool, with a normal and a pressed
 * look. Derived cards fill both looks through Refresh in their constructors; the owner then calls
 * Init to have clicks passed on, and Cleanup to give the template back. After Cleanup, Layout
 * throws, and so do Init, SetEnabled and GetGameObject, which read it.
 */
namespace Korvane.Meta.Windows.Hud;

/// <summary>A card with two looks, which show the same.</summary>
public abstract class TowerItemLayout<TState> : Behaviour where TState : TowerItemStateLayout
{
    public required Button Button { get; init; }
    public required TState Normal { get; init; }
    public required TState Pressed { get; init; }
}

public abstract class TowerItemStateLayout : Behaviour
{
    public required Image Icon { get; init; }

    public virtual void RefreshTower(TowerParameters tower) => ShowIcon(Icon, tower);

    protected static void ShowIcon(Image image, TowerParameters tower)
    {
        // A tower without visual settings leaves the image as it was.
        if (ResourceManager.FindSettings<TowerVisualSettings>(tower.VisualParameters?.VisualKey) is not { } settings)
            return;

        image.Sprite = settings.TowerIcon;
        // Runs after the sprite is set, since the native size is taken from it.
        image.SetNativeSize();
    }
}

/// <summary>What the three kinds of card share: a pooled template, and the click.</summary>
public abstract class TowerItemView<TState>(string path, TowerParameters tower, SceneObject parent) : ITowerItem, IView
    where TState : TowerItemStateLayout
{
    private TowerItemLayout<TState>? _layout = ResourceManager.PoolOf(path).Take<TowerItemLayout<TState>>(parent);

    public event Action<ITowerItem>? EventTowerClick;

    public TowerParameters Tower { get; set; } = tower;

    public TowerItemLayout<TState> Layout => _layout ?? throw new InvalidOperationException("The card is back in its pool.");

    public void Init() => Layout.Button.Clicked += OnClick;

    public void Update(float dt) { }

    public void Cleanup()
    {
        // Unhooked before the release, so that a later user of the template does not raise this
        // card's event.
        _layout?.Button.Clicked -= OnClick;
        ResourceManager.Release(_layout?.Owner);
        _layout = null;
    }

    public void SetEnabled(bool value) => Layout.Button.Enabled = value;

    public SceneObject GetGameObject() => Layout.Owner;

    protected void Refresh(Action<TState> fill)
    {
        fill(Layout.Normal);
        fill(Layout.Pressed);
    }

    private void OnClick() => EventTowerClick?.Invoke(this);
}
