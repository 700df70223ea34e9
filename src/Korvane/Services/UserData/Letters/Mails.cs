namespace Korvane.Services.UserData;

/// <summary>The box of one type of message, in the order of arrival.</summary>
public sealed class Mails(MailType type)
{
    public MailType Type => type;

    public List<Mail> Mail { get; } = [];

    public void AddMail(Mail mail) => Mail.Add(mail);

    public int GetUnreadMailCount() => Mail.Count(mail => mail.IsUnread);
}
