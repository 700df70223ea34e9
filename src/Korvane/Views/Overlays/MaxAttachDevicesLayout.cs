namespace Korvane.Views;

/// <summary>Says that the account is used on too many devices. It has no button, and nothing hides it.</summary>
public sealed class MaxAttachDevicesLayout : Behaviour
{
    public void Show() => Owner.Active = true;
}
