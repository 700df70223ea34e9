namespace Korvane.Server.Rules;

/// <summary>The player's helicopters. Each is known by the id of the record of its present level.</summary>
internal sealed class Hangar(Player player)
{
    private List<Helicopter> Owned => player.Account.Helicopters;

    public int BestPower => Owned.Select(PowerOf).DefaultIfEmpty().Max();

    public Helicopter this[string id] =>
        Owned.Find(helicopter => helicopter.RecordId == id) ?? throw Refusal.Unknown("helicopter", id);

    public UnitRecord RecordOf(Helicopter helicopter) => player.Data.Helicopters[helicopter.RecordId];

    public int PowerOf(Helicopter helicopter) => RecordOf(helicopter).Leveling.Power;

    public Helicopter? OfType(string type) => Owned.Find(helicopter => RecordOf(helicopter).Type == type);

    /// <summary>The fuel of one flight, after the perks that change it.</summary>
    public int FuelOf(Helicopter helicopter)
    {
        var change = player.Perks.AbilitiesOf(helicopter)
            .Where(ability => ability.ActivationType == "Passive")
            .SelectMany(ability => ability.Effects)
            .Select(player.Data.Effects.Find)
            .Sum(effect => effect is { StateEffect: "AddFuelCost", Triggers: null, Value.Value: var fuel } ? (int)fuel : 0);
        return Math.Max(0, RecordOf(helicopter).FuelPerBattle + change);
    }

    /// <summary>How many of a blueprint or schematic all helicopters and perks that the player does not have yet cost.</summary>
    public int CostLeft(string itemId)
    {
        var costs =
            from record in player.Data.Helicopters.DistinctBy(record => record.Type)
            let owned = OfType(record.Type)
            let perks = player.Perks.LevelsLeft(owned ?? new() { RecordId = record.Id }).Select(level => level.Cost)
            from cost in owned is null && record.Construction is { } step ? perks.Append(step.Cost.ToBundle()) : perks
            select cost.GetValueOrDefault(itemId);
        return costs.Sum();
    }

    /// <summary>Gives a helicopter for nothing.</summary>
    public Helicopter Add(string recordId)
    {
        Refusal.Unless(OfType(player.Data.Helicopters[recordId].Type) is null, "A helicopter of this type is in the hangar.");
        var helicopter = new Helicopter { RecordId = recordId };
        Owned.Add(helicopter);
        return helicopter;
    }

    // The hangar window asks for blueprints and experience only, so the records' other requirements do not apply here.
    public void Build(string recordId)
    {
        var step = player.Data.Helicopters.Requested(recordId).Construction
            ?? throw Refusal.Conflict($"{recordId} is reached by upgrading.");
        Add(recordId);
        player.Wallet.Pay(step.Cost.ToBundle());
    }

    /// <summary>Experience beyond what the level needed is kept for the next one.</summary>
    public void Upgrade(string id)
    {
        var helicopter = this[id];
        var record = RecordOf(helicopter);
        if (record.Upgrading is not { To: { } next } step)
            throw Refusal.Conflict("The helicopter is at its highest level.");

        Refusal.Unless(helicopter.Experience >= step.Experience, "The helicopter needs more experience.");
        player.Wallet.Pay(step.Cost.ToBundle());
        helicopter.RecordId = next;
        SetExperience(helicopter, helicopter.Experience - step.Experience);
        player.Tasks.Count(Counter.HelicopterUpgrades, helicopterTypes: [record.Type]);
    }

    public void SetExperience(Helicopter helicopter, int experience) =>
        helicopter.Experience = RecordOf(helicopter).Upgrading is null ? 0 : Math.Clamp(experience, 0, Wallet.MaxAmount);
}
