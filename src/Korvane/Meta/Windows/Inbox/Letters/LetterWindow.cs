/*
 * Carries a letter through its life: OnInit takes the message from the first argument and marks it
 * read, OnShow subscribes to its changes and fills the window, and OnHide unsubscribes. Derived
 * letters supply OnMailUpdated, which must bear being run many times on the same window.
 */
namespace Korvane.Meta.Windows.Inbox;

public abstract class LetterLayout : Behaviour
{
    public required Button CloseButton { get; init; }
    public required Label TimeText { get; init; }
}

/// <summary>Shows the message that is its argument, marks it read and follows its changes.</summary>
public abstract class LetterWindow<TLayout> : BoundWindow<TLayout> where TLayout : LetterLayout
{
    private Mail? _mail;

    protected Mail Mail => _mail ?? throw new InvalidOperationException("The window was given no message.");

    protected override (Button Button, Action Handler)[] Bindings => [(Layout.CloseButton, OnClose)];

    protected override void OnInit(SceneObject template, object?[] args)
    {
        // An argument of another type becomes null here, and the Mail getter then throws on the
        // next line.
        _mail = args[0] as Mail;
        if (!Mail.Read)
            MailService.Instance.ReadMail(Mail);
    }

    protected override void OnShow()
    {
        Mail.EventMailUpdated += OnMailUpdated;
        OnMailUpdated();
        base.OnShow();
    }

    protected override void OnHide()
    {
        base.OnHide();
        Mail.EventMailUpdated -= OnMailUpdated;
    }

    /// <summary>Fills the window.</summary>
    protected abstract void OnMailUpdated();

    protected void ShowTime() => Layout.TimeText.Text = Mail.TimeCreate.GetTimeString();

    private void OnClose()
    {
        // A locked message keeps its window open.
        if (!Mail.Locked)
            Close();
    }
}
