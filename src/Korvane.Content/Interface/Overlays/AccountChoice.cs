/*
 * Builds a dialog with its close button hidden, holding two alternative bodies: a pair of account
 * cards, and a warning for when there are no accounts. Account runs once for each card and passes
 * out both the card's own layout and its choose button. Build hands these, with the two bodies, to
 * HaveTwoAccountsLayout, the one object through which the dialog is reached afterwards.
 */
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface.Overlays;

/// <summary>The choice between the two accounts that a sign-in leads to.</summary>
public static class AccountChoice
{
    public static UiObject Build() => Notices.Unclosable("overlay_accounts_title", new(1040, 0),
            Column(24, Align.Top,
                Caption("overlay_accounts_text", TextStyle.Body.Wrapped.Left),
                Row(32, Align.Center, Account(out var firstInfo, out var first), Account(out var secondInfo, out var second)))
                .As(out var choice),
            Notices.Illustrated(Icons.Warning, Notices.Message("overlay_accounts_none")).As(out var noChoice))
        .With(new HaveTwoAccountsLayout
        {
            haveAccounts = choice,
            dontHaveAccounts = noChoice,
            first = first,
            second = second,
            firstInfo = firstInfo,
            secondInfo = secondInfo,
        });

    private static UiObject Account(out HaveTwoAccountsUserInfoLayout info, out Button choose)
    {
        // Two cards of 464 and the row's 32 between them take 960 of the dialog's 1040 units, so
        // widen all three together.
        var card = Card(
                Portrait(Icons.Helicopter, 160, out var avatar),
                Text(TextStyle.Number, out var name).Sized(0, 48),
                Divider(),
                Stat(Icons.Level, "overlay_accounts_level", out var level),
                Stat(Icons.Defence, "overlay_accounts_defence", out var defence),
                Button("overlay_accounts_choose", Tone.Go, out choose).Sized(0, ButtonHeight))
            .AsColumn(12, padding: 32).Sized(464, 0);
        // A nickname is shown as typed, with any markup in it left as plain characters.
        name.RichText = false;
        info = new() { icon = avatar, nickname = name, level = level, defence = defence };
        return card.With(info);
    }
}
