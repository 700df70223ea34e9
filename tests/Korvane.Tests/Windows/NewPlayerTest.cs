using Korvane.Meta;
using Korvane.Tests.Accounts;

namespace Korvane.Tests.Windows;

/// <summary>A new player at the base.</summary>
public abstract class NewPlayerTest : AccountTest
{
    protected const string Bought = "Purchase complete.";

    protected NewPlayerTest() => Game.Prepared(game =>
    {
        GameApplication.LoadScene(new MetaScene());
        game.WaitForBase();
    });

    protected void Fund(int coins, int gems) => Arrange(player => (player.Wallet[Coins], player.Wallet[Gems]) = (coins, gems));

    /// <summary>The amounts on the item cards under an object, in their order.</summary>
    protected static List<string> AmountsIn(SceneObject container) =>
        container.FindAllInChildren<ItemLayout>(includeInactive: false).ConvertAll(card => card.Values[0].Text);

    protected static List<string> AmountsIn(RewardScreenLayout reveal) => AmountsIn(reveal.AllRewardsContainer);
}
