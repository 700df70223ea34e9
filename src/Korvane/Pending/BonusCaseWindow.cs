namespace Korvane.Meta.Windows.Rewards;

public class BonusCaseWindow : WindowView
{
    protected override string GetPrefabPath() => ResourcesList.UiBonusCaseWindow;
}
