/*
 * Shows a text letter with its rewards and lets the player collect them. OnMailUpdated redraws the
 * rewards whatever the payload is, while the text needs a PlainTextPayload.
 */
namespace Korvane.Meta.Windows.Inbox;

public sealed class MailDetailsLayout : LetterLayout
{
    public required ColumnLayout BodyVerticalLayout { get; init; }
    public required Label ThemeText { get; init; }
    public required Label MailText { get; init; }
    public required MailRewardLayout RewardLayout { get; init; }
}

/// <summary>A text letter, with the rewards that it may carry.</summary>
public sealed class MailDetailsWindow : LetterWindow<MailDetailsLayout>
{
    /// <summary>
    /// Keeps the close button's binding from the base class and adds the collect button.
    /// </summary>
    protected override (Button, Action)[] Bindings => [.. base.Bindings, (Layout.RewardLayout.CollectButton, OnCollectReward)];

    private MailRewardView RewardView => field ??= new(Layout.RewardLayout);

    protected override string GetPrefabPath() => ResourcesList.UiMailSystemMessageWindow;

    protected override void OnHide()
    {
        // The base unsubscribes from the message first, so no update can refill the cards that are
        // cleared next.
        base.OnHide();
        RewardView.ClearItems();
    }

    protected override void OnMailUpdated()
    {
        if (Mail.Payload is PlainTextPayload payload)
        {
            Layout.MailText.Owner.Active = true;
            Layout.ThemeText.Text = Mail.Caption;
            Layout.MailText.Text = payload.Text;
            ShowTime();
        }

        RewardView.Show(Mail.Reward);
    }

    private void OnCollectReward()
    {
        // The reward is caught before the request, so the statistics report the one that was there
        // at the click.
        if (Mail is not { Locked: false, Reward: { } reward })
            return;

        var button = Layout.RewardLayout.CollectButton;
        LoaderRequest.Show();
        // Blocks a second press while the request runs. The callback enables the button after a
        // failure too, so the player can try again.
        button.Interactable = false;
        MailService.Instance.ConsumeRewardsMail(Mail, response =>
        {
            LoaderRequest.Hide();
            button.Interactable = true;
            if (response.Error == ErrorType.Ok)
                StatisticEvents.MailResourcesCollected(Mail.Id, Mail.MessageStatisticId, reward);
        });
    }
}
