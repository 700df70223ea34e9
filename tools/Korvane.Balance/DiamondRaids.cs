namespace Korvane.Balance;

/// <summary>
/// How the ordinary pilot's raids in the top league end, for one career. It holds hundreds of them, so of those with the same
/// hangar only a sample is flown, which grows with the root of their number. The others repeat one of the sample.
/// </summary>
internal sealed class DiamondRaids(Squadron squadron, ulong seed)
{
    private readonly Dictionary<int, Sample> _samples = [];
    private readonly Dice _dice = new(seed);

    public async Task<Outcome> Fly(Player player, Helicopter first, Match match)
    {
        var growth = GrowthOf(player);
        var sample = _samples[growth] = _samples.GetValueOrDefault(growth) ?? new();
        if (sample.Flown.Count >= Math.Sqrt(++sample.Raids))
            return _dice.Pick(sample.Flown);

        sample.Flown.Add(await squadron.Fly(Sortie.Of(Flier.Ordinary, player, first, match, (int)_dice.Next())));
        return sample.Flown[^1];
    }

    /// <summary>A career never gives up a level, so two hangars of it that have grown as far are the same.</summary>
    private static int GrowthOf(Player player) => player.Account.Helicopters.Sum(helicopter =>
        player.Hangar.RecordOf(helicopter).Leveling.Level + helicopter.Perks.Sum(perk => perk.Level));

    private sealed class Sample
    {
        public int Raids { get; set; }

        public List<Outcome> Flown { get; } = [];
    }
}
