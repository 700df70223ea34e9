namespace Korvane.Meta.Windows.Towers;

/// <summary>Shows one of three: the move-to-stash button, the count of a type in the stash, or that a tower is stashed.</summary>
public sealed class TowerStashLayout : Behaviour
{
    public required Button ToStashButton { get; init; }
    public required SceneObject InStashPlate { get; init; }
    public required Label InStashValue { get; init; }
    public required SceneObject StashedPlate { get; init; }

    /// <param name="build">Whether the tower is finished; only then can it be moved.</param>
    public void ShowToStash(bool build)
    {
        ShowOnly(ToStashButton.Owner);
        ToStashButton.Interactable = build;
    }

    public void ShowInStash(int value)
    {
        ShowOnly(InStashPlate);
        InStashValue.Text = value.ToString();
    }

    public void ShowStashed() => ShowOnly(StashedPlate);

    public void Hide() => ShowOnly(null);

    private void ShowOnly(SceneObject? shown)
    {
        ToStashButton.Owner.Active = shown == ToStashButton.Owner;
        InStashPlate.Active = shown == InStashPlate;
        StashedPlate.Active = shown == StashedPlate;
    }
}
