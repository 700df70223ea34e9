/*
 * Drives the hangar: choosing, unlocking and levelling helicopters, turning the model, researching
 * perks and collecting chests. Tests set up the account with Arrange, often while the hangar is
 * open, and then check that cards, buttons and bars have followed. Several of them leave the
 * hangar for a shop, a popup or an info window and come back, because model, angle and selection
 * have to survive that or be reset. Yaw, BaseCullingMask and ShowsHelicopter read what is really
 * on the stage and on the screen.
 */
using Korvane.Meta.Windows.Hangar;
using Korvane.Meta.Windows.LevelUp;
using Korvane.Meta.Windows.PreBattle;
using Korvane.Meta.Windows.Shop;

namespace Korvane.Tests.Windows;

public sealed class HangarTests : NewPlayerTest
{
    /// <summary>
    /// The turn of the model on the stage, or NaN when there is none, so that a missing model does
    /// not read as an angle of zero.
    /// </summary>
    private static float Yaw => RenderObjectLayout.OfCurrentScene?.Object?.LocalEulerAngles.Y ?? float.NaN;

    /// <summary>
    /// Zero while the hangar covers the base, whose camera then draws nothing. Closing the hangar
    /// has to bring the former mask back.
    /// </summary>
    private int? BaseCullingMask => Game.Base.CameraView.Layout?.Camera.CullingMask;

    [Fact]
    public void Gathered_blueprints_unlock_a_helicopter_whose_card_takes_its_place()
    {
        Arrange(player => player.Wallet["blueprint_mantis"] = 5);
        var hangar = Game.OpenHangar("salamander");
        var (layout, gathered) = (hangar.Layout, hangar.Layout.BlueprintsRequirementLayout);
        Assert.False(layout.ToShopButton.IsRunning);

        Game.TapHangarCard("mantis");
        Assert.Equal(("5", "/20"), (gathered.CurrentItemValue.Text, gathered.RequrementItemValue.Text));
        // 5 of 20 blueprints fill a quarter of the bar, and the power stays hidden until the
        // helicopter is owned.
        Assert.Equal((0.25f, "?"), (gathered.ItemSlider.Value, layout.PowerHelicopter.Text));
        Assert.Equal((true, false), (layout.ToShopButton.IsRunning, layout.UnlockHelicopterButton.IsRunning));

        Arrange(player => player.Wallet["blueprint_mantis"] = 21);
        Assert.False(gathered.IsRunning);
        Game.Tap(layout.UnlockHelicopterButton);
        Game.Tap(Game.WaitForWindow<UnlockedNewHelicopterWindow>().Layout.OkButton);

        var card = Assert.IsType<HelicopterNormalItemView>(hangar.Helicopter);
        // The owned card sits at the index of the locked one and the list still holds five, so the
        // card was replaced and not added. Unlocking took 20 of the 21 blueprints.
        Assert.Equal(("mantis_1", 2), (card.Id, card.GetGameObject().SiblingIndex));
        Assert.Equal(5, layout.HelicopterScroll.Content.Children.Count);
        Assert.True(ShowsHelicopter(layout));
        Assert.Equal(1, Items.AmountOf("blueprint_mantis"));
        Assert.Contains("Helicopter Unlocked", TakeReports());
    }

    [Fact]
    public void Another_helicopter_fades_into_the_place_of_the_last()
    {
        var fades = 0;
        Game.OpenHangar("kestrel");
        Screen.Dissolving += CountFade;
        try
        {
            Game.TapHangarCard("wasp");
            // The second tap meets the helicopter that is already chosen and must not fade again,
            // hence a single fade in all.
            Game.TapHangarCard("wasp");
        }
        finally
        {
            // Taken off even when a tap throws, so that the handler does not outlive the test.
            Screen.Dissolving -= CountFade;
        }

        Assert.Equal(1, fades);

        void CountFade(bool isSceneKept) => fades++;
    }

    [Fact]
    public void A_level_up_needs_its_price_and_keeps_the_angle_at_which_the_player_left_the_model()
    {
        Fund(coins: 0, gems: 0);
        // With ample experience, the price is the only thing that stands in the way of the level.
        Arrange(player => player.Hangar["wasp_2"].Experience = 10_000);
        Game.OpenPreBattle();
        Game.TapHelicopter("wasp");
        Game.Tap<PreBattleBaseLayout>(window => window.LevelUpButton);
        var hangar = Game.WaitForWindow<HangarWindow>();
        var (layout, untouched) = (hangar.Layout, Yaw);
        var middle = layout.RotateArea.ScreenRect.Center;
        Game.Drag(middle, middle + new Vector2(100, 0));
        var turned = Yaw;
        // The drag has to turn the model by more than 5 degrees, or the later comparisons would
        // also pass for a model put back to its first angle.
        Assert.NotEqual(untouched, turned, 5f);

        Game.Tap(layout.LevelUpHelicopterButton.Button);
        Game.Tap<AdditionalPurchaseLayout>(offer => offer.CancelButton);
        Assert.Equal("wasp_2", hangar.Helicopter?.Id);

        // Funds exactly the price on the button, so a successful purchase leaves zero coins.
        Fund(coins: layout.LevelUpHelicopterButton.Cost, gems: 0);
        Game.Tap(layout.LevelUpHelicopterButton.Button);
        Game.WaitForAnswers();
        Assert.Equal(("wasp_3", 0), (hangar.Helicopter?.Id, Items.AmountOf(Coins)));
        Assert.Equal("3", layout.PerkTreeLayout.ExperienceBarsLayout.LevelValueHelicopter.Text);
        Assert.Equal(turned, Yaw, 0.1f);

        Game.Tap(layout.InfoButton);
        Game.Tap(Game.WaitForWindow<HelicopterInfoWindow>().Layout.CloseButton);
        Assert.Equal(turned, Yaw, 0.1f);
        Assert.True(ShowsHelicopter(layout));
        Assert.Contains("Helicopter Upgraded", TakeReports());
    }

    [Fact]
    public void A_model_that_leaves_the_stage_in_the_glow_of_its_level_up_comes_back_without_it()
    {
        var hangar = Game.OpenHangar("wasp");
        var stage = Game.Base.MetaLayout.ObjectRender;
        var plain = CountMaterials();
        stage.PlayLevelUp(hangar.Helicopter?.VisualKey);
        // The glow shows as additional materials on the renderers. Waiting for them makes sure
        // that the model is replaced in the middle of the effect.
        Game.WaitUntil(() => CountMaterials() > plain, 2);

        stage.ShowHelicopterModel(hangar, hangar.Helicopter?.VisualKey);

        Assert.Equal(plain, CountMaterials());

        // Null without a model, and a comparison with null is false, so the wait above cannot pass
        // on an empty stage.
        int? CountMaterials() => stage.Object?.Get<RendererLayout>().Renderers.Sum(renderer => renderer.SharedMaterials.Length);
    }

    [Fact]
    public void A_helicopter_gained_in_the_shop_is_owned_when_the_hangar_comes_back()
    {
        var hangar = Game.OpenHangar("mantis");
        Game.Tap(hangar.Layout.ToShopButton);
        var shop = Game.WaitForWindow<ShopWindow>();
        // The helicopter arrives while the shop covers the hangar, so the hangar must renew its
        // selected card when it returns.
        Arrange(player => player.Hangar.Add("mantis_1"));
        Game.Tap(shop.Layout.CloseButton);

        Assert.Equal("mantis_1", Assert.IsType<HelicopterNormalItemView>(hangar.Helicopter).Id);
        Assert.Equal((false, true), (hangar.Layout.ToShopButton.IsRunning, hangar.Layout.InfoButton.IsRunning));
        Assert.Equal(0, BaseCullingMask);
    }

    [Fact]
    public void The_marker_tells_of_a_helicopter_to_unlock_until_it_is_scrolled_into_view()
    {
        var layout = Game.OpenHangar().Layout;
        Assert.False(layout.NewUnlocks.Active);

        Arrange(player => player.Wallet["blueprint_goliath"] = 500);
        Assert.True(layout.NewUnlocks.Active);

        // Scrolling takes a while, so the marker is given time to go out instead of being checked
        // at once.
        Game.TurnWheel(layout.HelicopterScroll.Element.ScreenRect.Center, -5);
        Game.WaitUntil(() => !layout.NewUnlocks.Active, 2);
    }

    [Fact]
    public void A_card_that_the_list_is_scrolled_to_shows_its_marks_and_its_outline_whole()
    {
        var hangar = Game.OpenHangar();
        hangar.SelectHelicopterByType("goliath");

        var card = hangar.Helicopter!.GetGameObject();
        var view = hangar.Layout.HelicopterScroll.Viewport.Get<ClipMask>().ScreenRect;
        // The card's left edge is compared with the viewport, and below it the right edge of each
        // image, as marks and outline may reach beyond the card itself.
        Assert.True(card.ScreenRect.X > view.X);
        Assert.All(card.FindAllInChildren<Image>(), image => Assert.InRange(image.Element.ScreenRect.Max.X, view.X, view.Max.X));
    }

    [Fact]
    public void The_bars_fill_to_the_level_and_a_chest_that_they_have_reached_can_be_collected()
    {
        Arrange(player => player.Hangar["wasp_2"].RecordId = "wasp_6");
        var bars = Game.OpenHangar("wasp").Layout.PerkTreeLayout.ExperienceBarsLayout.ExperienceBarLayout;
        Assert.Equal([1, 1, 1, 1f / 3, 0], bars.Select(bar => bar.Slider.Value));
        Assert.Equal([true, true, true, true, false], bars.Select(bar => bar.Line.Active));

        var chests = Game.All<PerkChestLayout>();
        var fourth = bars[3].RectTransform.ScreenRect;
        Assert.Equal([true, true, false], chests.Select(chest => chest.Button.IsRunning));
        // The third chest stands at two thirds of the fourth bar, which is filled to one third, so
        // it is out of reach while the first two can be collected.
        Assert.Equal(fourth.X + fourth.Width * 2 / 3, chests[2].Owner.Position.X, 0.5f);

        Game.Tap(chests[0].Button);
        Assert.NotEqual(0, Game.CollectRewards());
        // The collected chest disappears and the other two remain in their order.
        Assert.Equal(chests[1..], Game.All<PerkChestLayout>());
        Assert.True(ShowsHelicopter(Game.Find<HangarLayout>()));
        Game.AssertAgreesWithServer();
    }

    [Fact]
    public void A_hangar_closed_while_its_popup_opens_leaves_nothing_behind_for_the_next()
    {
        var mask = BaseCullingMask;
        Arrange(player => player.Wallet["blueprint_equip_01"] = 100);
        var layout = Game.OpenHangar("wasp").Layout;
        Game.TapPerk(1, 1);
        // Taps the point on the screen, not the button, so the touch lands there while the popup
        // is still opening.
        Game.Tap(layout.BackButton.Element.ScreenRect.Center);
        Assert.Equal((null, mask), (Game.Window, BaseCullingMask));

        // The slot that the popup showed changes behind its back.
        var description = layout.AbilityPopupLayout.AbilityDescription.Text;
        Arrange(player => player.Perks.Research("wasp_2", 1, 1, 2, buyMissing: false));
        // An unchanged text shows that the closed popup no longer follows its slot.
        Assert.Equal(description, layout.AbilityPopupLayout.AbilityDescription.Text);

        Assert.Equal("kestrel", Game.OpenHangar().Helicopter?.Type);
        Assert.Empty(Game.All<AbilityPopupLayout>());
        Assert.Equal(12, Game.All<PerkSlotItemLayout>().Count(perk => !perk.Selected.Active));

        Game.Tap(Game.TapPerk(1, 1).ResearchEnoughButton.Button);
        Game.WaitForAnswers();
        // Two researches at 15 blueprints each: one made on the account for the wasp, one tapped
        // here for the kestrel.
        Assert.Equal(100 - 15 - 15, Items.AmountOf("blueprint_equip_01"));
    }

    /// <summary>
    /// An image with a texture could still show an empty stage, so the model itself must exist and
    /// be visible as well.
    /// </summary>
    private bool ShowsHelicopter(HangarLayout layout) =>
        Game.Shows(layout.HelicopterImage.Owner) && layout.HelicopterImage.Texture is not null
        && RenderObjectLayout.OfCurrentScene?.Object is { } model && Game.Shows(model);
}
