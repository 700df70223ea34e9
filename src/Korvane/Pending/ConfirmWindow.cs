/*
 * Confirmation window whose event has empty accessors, so handlers can be added and removed but
 * are not kept.
 */
namespace Korvane.Meta.Windows.Common;

public sealed class ConfirmWindow : WindowView
{
    public event Action? EventConfirmed { add { } remove { } }

    public void Init(string title, string confirm, UserItem? item, int value, bool showItems) { }

    public void SetCancelEnable(bool enable) { }

    protected override string GetPrefabPath() => "";
}
