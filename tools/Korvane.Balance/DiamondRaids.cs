namespace Korvane.Balance;

/// <summary>
/// How the ordinary pilot's raids in the top league end. Careers hold thousands of them, so of those with one helicopter
/// against one level only a sample is flown, which grows with the root of their number. The others repeat one of the sample.
/// </summary>
internal sealed class DiamondRaids(Squadron squadron, ulong seed)
{
    private const int FlownPerRoot = 2;

    private readonly Dictionary<(string Helicopter, int Level), Sample> _samples = [];
    private readonly Dice _dice = new(seed);

    public async Task<Outcome> Fly(Player player, Helicopter first, Match match)
    {
        var kind = (first.RecordId, match.Opponent.Level);
        var sample = _samples[kind] = _samples.GetValueOrDefault(kind) ?? new();
        if (sample.Flown.Count >= FlownPerRoot * Math.Sqrt(++sample.Raids))
            return _dice.Pick(sample.Flown);

        sample.Flown.Add(await squadron.Fly(Sortie.Of(Flier.Ordinary, player, first, match, (int)_dice.Next())));
        return sample.Flown[^1];
    }

    private sealed class Sample
    {
        public int Raids { get; set; }

        public List<Outcome> Flown { get; } = [];
    }
}
