using Korvane.DevTools;
using Korvane.Meta.Windows.Hud;
using Korvane.Meta.Windows.Inbox;
using Korvane.Meta.Windows.Leagues;

namespace Korvane.Testing;

// The mail, the leagues and the developer window.
public sealed partial class TestGame
{
    /// <summary>The rows of the mail list from the top, each in the look that it has now.</summary>
    public List<MailItemStateLayout> MailRows => All<MailItemStateLayout>();

    public MailWindow OpenMail()
    {
        Tap<MetaHudLayout>(hud => hud.MailButton);
        return WaitForWindow<MailWindow>();
    }

    public MailItemStateLayout MailRow(string title) => Find<MailItemStateLayout>(row => row.Title.Text == title);

    /// <summary>Opens a letter from the list, and waits until it has been marked read.</summary>
    public T OpenLetter<T>(string title) where T : WindowView
    {
        Tap(MailRow(title).Button);
        WaitForAnswers();
        return WaitForWindow<T>();
    }

    public void CloseLetter() => Tap<LetterLayout>(letter => letter.CloseButton);

    public void Tap(HierarchyToggle toggle) => Tap(toggle.IsOn ? toggle.On : toggle.Off);

    /// <summary>Opens the leagues, and waits for the table.</summary>
    public LeaguesWindow OpenLeagues()
    {
        Tap<MetaHudLayout>(hud => hud.LeagueButton);
        WaitForAnswers();
        return WaitForWindow<LeaguesWindow>();
    }

    /// <summary>Taps the crest to the right of the league on view, or the one to its left.</summary>
    public void TurnLeagues(bool upwards)
    {
        var carousel = Find<LeaguesLayout>().CarouselLayout;
        var title = carousel.Title[0].Text;
        Tap((upwards ? carousel.Right : carousel.Left).ScreenRect.Center);
        WaitUntil(() => carousel.Title[0].Text != title, Patience);
    }

    /// <summary>Nothing in the game opens this window.</summary>
    public CheatLayout OpenCheats(bool inBattle = false)
    {
        var window = WindowsService.Instance.ShowWindow<CheatWindow>(WindowShowType.Default, inBattle);
        Step();
        return window.Layout;
    }

    /// <summary>Clicks a text field, rubs its text out and types another.</summary>
    public void Retype(TextInput? input, string text)
    {
        Tap(input ?? throw new PlayException("There is no field to type in."));
        PressKey(Key.End);
        for (var left = input.Text.Length; left > 0; left--)
            PressKey(Key.Backspace);
        Type(text);
    }
}
