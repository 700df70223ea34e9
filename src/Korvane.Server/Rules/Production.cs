namespace Korvane.Server.Rules;

/// <summary>The generators of the buildings. A generator has the id of its building.</summary>
internal sealed class Production(Player player)
{
    public IEnumerable<(Building Building, GeneratorRecord Record)> Generators
    {
        get
        {
            foreach (var building in player.Account.Buildings)
            {
                if (player.Data.Generators.Find(building.RecordId) is { } record)
                    yield return (building, record);
            }
        }
    }

    public void Start(Building building)
    {
        if (player.Data.Generators.Find(building.RecordId) is { } record)
            building.PeriodEnd = player.Now.Plus(record.At(player.Level).Period);
    }

    /// <summary>The periods run on while the store is full, as they do in the client.</summary>
    public void CatchUp()
    {
        foreach (var (building, record) in Generators.Where(generator => generator.Building.PeriodEnd <= player.Now))
        {
            var tier = record.At(player.Level);
            var periods = (player.Now - building.PeriodEnd) / tier.Period + 1;
            var made = (int)Math.Min((long)periods * tier.Quantity, Wallet.MaxAmount);
            building.PeriodEnd = building.PeriodEnd.Plus((long)periods * tier.Period);
            if (record.IsAutomatic)
                player.Wallet.Fill(record.ItemId, made);
            else
                building.Pool = Math.Min(tier.Pool, building.Pool + made);
        }
    }

    /// <summary>What does not fit into the player's store stays in the pool.</summary>
    public void Collect(int generatorId)
    {
        var building = player.Base.Building(generatorId);
        var record = player.Data.Generators.Requested(building.RecordId);
        Refusal.Unless(!record.IsAutomatic, "This generator delivers by itself.");
        building.Pool -= player.Wallet.Fill(record.ItemId, building.Pool);
    }
}
