namespace Korvane.Services.UserData;

/// <summary>One of the player's helicopters, at one level: a level-up arrives as a new helicopter with a new id.</summary>
public sealed class UserHelicopter
{
    public UserHelicopter(JsonObject dataObject, string id)
    {
        Id = id;
        Parameters = new HelicopterParameters(dataObject, id);
        Type = Parameters.StaticData.Type;
        PerkTree = dataObject["perk_tree"] is JsonObject tree ? UserHelicopterPerkTree.Create(id, tree) : null;
    }

    public event Action? EventHelicopterUpdated;

    public HelicopterParameters Parameters { get; }

    /// <summary>The key of its level in the catalogue.</summary>
    public string Id { get; }

    public string Type { get; }

    public UserHelicopterPerkTree? PerkTree { get; }

    /// <summary>At its highest level a helicopter gains no more experience.</summary>
    public bool HasNextLevel => GetStaticData().UpgradingParameters is { To.Length: > 0 };

    public HelicopterStaticParameters GetStaticData() => Parameters.StaticData;

    /// <summary>Whether there is a next level and the experience reaches it. The price is not looked at.</summary>
    public bool CanUpgrade() => HasNextLevel && Parameters.Experience >= GetStaticData().UpgradingParameters?.Experience;

    public bool CanUnlockAbility() => PerkTree?.CanUnlockAbility() ?? false;

    public void UpdateData(JsonObject entry)
    {
        Parameters.UpdateData(entry);
        if (PerkTree is not null && entry["perk_tree"] is JsonObject tree)
        {
            PerkTree.UpdateData(tree);
            Parameters.RefreshModifiers(PerkTree);
        }

        EventHelicopterUpdated?.Invoke();
    }

    public void RefreshAvailableAbilities(List<string> extraBonusAbilities)
    {
        if (PerkTree is null)
            return;

        PerkTree.RefreshAvailableAbilities(extraBonusAbilities);
        Parameters.RefreshModifiers(PerkTree);
    }

    public void Cleanup()
    {
        Parameters.Clear();
        PerkTree?.Clear();
    }
}
