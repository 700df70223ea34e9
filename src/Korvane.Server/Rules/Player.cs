namespace Korvane.Server.Rules;

/// <summary>An account at one moment, with the rules that act on it. It lives for one request.</summary>
internal sealed class Player(Account account, GameData data, int now)
{
    /// <summary>Replaced as a whole when the account is reset or rolled back.</summary>
    public Account Account { get; set; } = account;

    public GameData Data { get; } = data;

    public int Now { get; } = now;

    /// <summary>Whether a new or reset account has the tutorial before it or behind it.</summary>
    public required bool StartsInTutorial { get; init; }

    public Dice Dice => Account.Dice;

    public int Level => Math.Max(1, Data.PlayerLevels.Count(level => level.Experience <= Account.Experience));

    public Career Career => new(this);
    public Wallet Wallet => new(this);
    public Drops Drops => new(this);
    public HomeBase Base => new(this);
    public Production Production => new(this);
    public Hangar Hangar => new(this);
    public Perks Perks => new(this);
    public Loadout Loadout => new(this);
    public Opponents Opponents => new(this);
    public Raids Raids => new(this);
    public Shop Shop => new(this);
    public TaskBoard Tasks => new(this);
    public League League => new(this);
    public Mailbox Mail => new(this);
    public Tutorial Tutorial => new(this);
    public Timeline Timeline => new(this);

    /// <summary>Brings about whatever has fallen due. Doing it twice at one moment changes nothing.</summary>
    public void CatchUp()
    {
        Career.CatchUp();
        Production.CatchUp();
        League.CatchUp();
        Tasks.CatchUp();
        Shop.CatchUp();
        Mail.CatchUp();
    }
}
