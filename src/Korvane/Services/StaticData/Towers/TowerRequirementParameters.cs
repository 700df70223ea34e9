/*
 * Extends the common requirements with the slot kinds a tower accepts. Names that SlotTypes does
 * not define are dropped before parsing, so an unknown kind does not make Enum.Parse throw. With
 * an empty list, HasType is false for any slot.
 */
namespace Korvane.Services.StaticData;

public sealed class TowerRequirementParameters(JsonObject json) : RequirementParameters(json)
{
    /// <summary>The kinds of slot that the tower may stand on.</summary>
    public List<SlotTypes> Types { get; } =
    [
        .. json.Nested("slot").Member("types").PlainValues<string>()
            .Where(name => Enum.IsDefined(typeof(SlotTypes), name))
            .Select(Enum.Parse<SlotTypes>),
    ];

    public static new TowerRequirementParameters Parse(JsonObject json) => new(json);

    public bool HasType(SlotTypes type) => Types.Contains(type);

    public override void Clear()
    {
        base.Clear();
        Types.Clear();
    }
}
