/*
 * Shows who was involved in a defence of the base, a line of text and a number of stars. Opening
 * comes first and Init second, since OnShow clears the stars and would wipe a count set earlier.
 */
namespace Korvane.Meta.Windows.Leagues;

public sealed class LeaguesBaseDefenseLayout : Behaviour
{
    public required Button CloseBack { get; init; }
    public required Label PlayerNameText { get; init; }
    /// <summary>
    /// Not written by the window, so it keeps the text it has in the prefab.
    /// </summary>
    public required Label FirstLineText { get; init; }
    public required Label SecondLineText { get; init; }
    public required IReadOnlyList<SceneObject> Stars { get; init; }
}

/// <summary>Announces a defence of the base. Whoever opens it calls <see cref="Init"/> next.</summary>
public sealed class LeaguesBaseDefenseWindow : BoundWindow<LeaguesBaseDefenseLayout>
{
    protected override (Button, Action)[] Bindings => [(Layout.CloseBack, OnCancel)];

    protected override bool HidesHud => false;

    public void Init(string playerName, string secondText, int starsCount)
    {
        Layout.PlayerNameText.Text = playerName;
        Layout.SecondLineText.Text = secondText;
        Layout.Stars.ShowFirst(starsCount);
    }

    protected override string GetPrefabPath() => ResourcesList.UiLeaguesBaseDefenseWindow;

    protected override void OnShow()
    {
        base.OnShow();
        // Clears the stars of an earlier showing until Init gives the new count.
        Layout.Stars.ShowFirst(0);
    }

    private void OnCancel() => Close();
}
