/*
 * Kinds of shot; nontarget is zero, so an unset value reads as nontarget.
 */
namespace Korvane.Services.StaticData;

public enum ShotBehavior
{
    nontarget,
    target,
    machinegun,
}
