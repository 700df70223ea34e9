/*
 * Ties the mail window to its prefab; the key is the plural UiMailsWindow.
 */
namespace Korvane.Meta.Windows.Mail;

public sealed class MailWindow : WindowView
{
    protected override string GetPrefabPath() => ResourcesList.UiMailsWindow;
}
