/*
 * Stores an item's settable amount; the type reads empty, the maximum zero, the static data null,
 * and event handlers are dropped.
 */
namespace Korvane.Services.UserData;

public sealed class UserItem
{
    public int Value { get; set; }
    public event Action? EventUserItemUpdated { add { } remove { } }
    public string Type => "";
    public int MaxValue => 0;
    public ItemParameters? GetStaticData() => null;
}
