/*
 * Names a control and caches the name without keeping the control alive. Role climbs from the
 * control's owner through its parents, while PropertyHolding uses reflection to find the layout
 * property that refers to it. IsExit then searches that name.
 */
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Korvane.Tests.Endurance;

/// <summary>Names a control after the layout property that holds it, such as "ConfirmLayout.CancelButton".</summary>
internal static class ControlNames
{
    private static readonly string[] Exits = ["Close", "Back", "Cancel", "Ok", "Continue", "NextButton", "Leave"];
    private static readonly ConditionalWeakTable<PointerTarget, string> Known = [];

    extension(PointerTarget control)
    {
        public string Role => Known.GetValue(control, Find);

        // The match is case-sensitive and covers the whole role, the layout's type name included.
        public bool IsExit => Array.Exists(Exits, control.Role.Contains);
    }

    private static string Find(PointerTarget control)
    {
        // A price button has a layout of its own, which the window's layout then holds.
        var (name, held) = ((string?)null, (object)control);
        for (var node = control.Owner; node is not null; node = node.Parent)
        {
            foreach (var layout in node.Behaviours.Where(behaviour => behaviour.GetType().Name.EndsWith("Layout")))
            {
                if (PropertyHolding(layout, held) is not { } property)
                    continue;

                (name, held) = ($"{layout.GetType().Name}.{property.Name}", layout);
                // A property called Button leads on: the climb continues with its layout as the
                // thing held, and this name stands only if no outer one is found.
                if (property.Name != nameof(Button))
                    return name;
            }
        }

        return name ?? $"{control.GetType().Name} '{control.Owner.Name}'";
    }

    private static PropertyInfo? PropertyHolding(Behaviour layout, object held) => Array.Find(
        layout.GetType().GetProperties(),
        property => property.PropertyType.IsInstanceOfType(held) && property.GetValue(layout) == held);
}
