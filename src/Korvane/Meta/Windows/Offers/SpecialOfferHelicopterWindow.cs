/*
 * Extends the common offer window with a helicopter that the bundle makes affordable. The target
 * is chosen once in OnInit and drives the rest: the ability icons, the attack figure, the model on
 * the stage and the request that creates the helicopter after payment. A successful purchase runs
 * from OnBuyComplete, through that request if there is a target, to FinishPurchase, which closes
 * the offer and opens the chest. The new helicopter is presented once the chest is hidden.
 */
using Korvane.Meta.Windows.LevelUp;

namespace Korvane.Meta.Windows.Offers;

/// <summary>A bundle with a helicopter's blueprints. It presents the helicopter, and unlocks it after the purchase.</summary>
public sealed class SpecialOfferHelicopterWindow : SpecialOfferBaseWindow<SpecialOfferHelicopterLayout>
{
    /// <summary>
    /// Taken from the pool in ShowHelicopterVisual and owned by this window until OnCleanup returns
    /// them.
    /// </summary>
    private readonly List<OfferHelicopterAbilityLayout> _abilities = [];
    private readonly RenderObjectLayout? _renderObject = RenderObjectLayout.OfCurrentScene;
    /// <summary>
    /// Null when no reward completes a helicopter; the offer then sells without model, abilities or
    /// unlock.
    /// </summary>
    private HelicopterStaticParameters? _targetHelicopter;

    protected override bool CoversBase => true;

    protected override string GetPrefabPath() => ResourcesList.UiLimitedOfferHelicopter;

    protected override void OnInit(SceneObject template, object?[] args)
    {
        // The base has to run first, because it loads the offer and the Rewards that the search
        // for the target reads.
        base.OnInit(template, args);
        _targetHelicopter = GetTargetHelicopter();
        ShowHelicopterVisual();
    }

    protected override void OnShow()
    {
        base.OnShow();
        _renderObject?.Init();

        // Each time, because a window that hid this one has cleared the stage.
        ShowModel();
    }

    protected override void OnHide()
    {
        base.OnHide();
        _renderObject?.Clear();
    }

    protected override void OnCleanup()
    {
        base.OnCleanup();
        foreach (var ability in _abilities)
        {
            // Unsubscribed before the release, or the next user of the pooled button would inherit
            // this ability's tooltip.
            TooltipsService.Current?.UnsubscribeTooltip(ability.TooltipButton);
            ResourceManager.Release(ability.Owner);
        }

        _abilities.Clear();
    }

    protected override void OnBuyComplete(bool result)
    {
        // A failed purchase leaves the offer open for another try. After a success with a target
        // the loader stays up until the server has answered the creation request.
        if (!result)
            LoaderRequest.Hide();
        else if (_targetHelicopter is { Id: { Length: > 0 } id })
            NetworkService.Instance.CreateHelicopter(id, response => OnHelicopterCreated(id, response));
        else
            FinishPurchase();
    }

    // The bundle is the player's even when the unlock fails, and the hangar can still build from it.
    private NetworkRequestErrorProcessingTypes OnHelicopterCreated(string id, INetworkResponse response)
    {
        NetworkService.Instance.ReloadIfInDoubt(response);
        var chest = FinishPurchase();
        // The presentation waits for the chest to hide, so that the two windows don't overlap, and
        // is skipped when creation failed because there is no new helicopter to show.
        if (response.Error == ErrorType.Ok)
            chest.OnHideEvent += _ => WindowsService.Instance.ShowWindow<UnlockedNewHelicopterWindow>(WindowShowType.Default, id);
        return NetworkRequestErrorProcessingTypes.ErrorProcessed;
    }

    private WindowView FinishPurchase()
    {
        // OnClose does nothing if the offer has already closed itself on expiry. The chest can
        // still be filled then, since Rewards outlives the cleanup.
        OnClose();
        LoaderRequest.Hide();
        return ShowBoughtRewards();
    }

    /// <summary>The first helicopter whose blueprints the bundle completes.</summary>
    private HelicopterStaticParameters? GetTargetHelicopter()
    {
        var catalogue = StaticDataService.Instance.HelicoptersService;
        // Counts what the player owns plus what the bundle brings: 30 blueprints owned and 20 in
        // the bundle reach a cost of 50, while 29 and 20 don't. A reward that is no blueprint, or
        // a helicopter without a cost, yields null, and a comparison with null is false. Rewards
        // are in interface order, which decides between several matches.
        return (
            from reward in Rewards
            let helicopter = catalogue.Helicopters.Find(catalogue.HelicoptersIdByBlueprint.Find(reward.Id))
            where UserItemsService.Instance.AmountOf(reward.Id) + reward.Count >= helicopter?.CostParameters?.GetMainCost()?.Cost
            select helicopter).FirstOrDefault();
    }

    private void ShowHelicopterVisual()
    {
        var tree = PerksTreeService.Instance.GetPerkTreeForHelicopterType(_targetHelicopter?.Type);
        // Without a target or a perk tree the loop has nothing to go through.
        foreach (var ability in tree?.GetAllAbilities(AbilityActivationTypes.Active) ?? [])
        {
            var item = ResourceManager.PoolOf(ResourcesList.UiOfferHelicopterAbility)
                .Take<OfferHelicopterAbilityLayout>(Layout.Abilities);
            if (ResourceManager.FindSettings<AbilitySettings>(ability.Visual) is { } looks)
                item.AbilityIcon.Sprite = looks.Icon;
            TooltipsService.Instance.SubscribeSimpleTooltip(item.TooltipButton, ability.Name, ability.Description);
            _abilities.Add(item);
        }

        Layout.MaxAttackText.Text =
            _targetHelicopter?.VisualParameters is { } visual ? UiUtils.GetValueString(visual.MaxPower) : "";
    }

    private void ShowModel()
    {
        var looks = Offer?.VisualSettings as SpecialOfferHelicopterVisualSettings;
        // The model key comes from the offer's looks, but counts only if there is a target
        // helicopter.
        var key = _targetHelicopter is null ? null : looks?.HelicopterPrefabKey;
        Layout.HelicopterImage.Owner.Active = key is not null;
        if (key is not null)
            _renderObject?.ShowModel(this, key);
    }
}
