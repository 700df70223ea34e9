using System.Diagnostics.CodeAnalysis;

namespace Korvane.Services.StaticData;

public sealed class AbilitiesService : CatalogueService
{
    private readonly Dictionary<string, AbilityParameters> _abilities = [];

    public AbilityParameters? AbilityForId(string? abilityId) => _abilities.Find(abilityId);

    public bool AbilityForId(string? abilityId, [NotNullWhen(true)] out AbilityParameters? abilityParameters)
    {
        abilityParameters = AbilityForId(abilityId);
        return abilityParameters is not null;
    }

    public bool HasAbilityForId(string? abilityId) => AbilityForId(abilityId) is not null;

    public void Foreach(Action<AbilityParameters> action)
    {
        foreach (var ability in _abilities.Values)
            action(ability);
    }

    protected override bool InitImpl() => Observe(ConfigEvents.Abilities, OnAbilitiesData);

    protected override void CleanupImpl()
    {
        VisualAssets.Unload(_abilities.Values.Select(ability => ability.Visual));
        _abilities.Clear(ability => ability.CleanUp());
    }

    private void OnAbilitiesData(Notification<ConfigEvents> notification)
    {
        CleanupImpl();
        foreach (var ability in notification.Records(AbilityParameters.Parse))
        {
            ResourceManager.Load<AbilitySettings>(ability.Visual);
            _abilities.Add(ability.Id, ability);
        }
    }
}
