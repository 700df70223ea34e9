namespace Korvane.Play.Battles;

public enum BattleType
{
    Simple,
    Tutorial,
    League,
}

/// <summary>One raid, from the moment it is asked for until the player is back at the base.</summary>
public interface IPlayBattle
{
    /// <summary>Null until the server has started the battle.</summary>
    BattleParameters? BattleParameters { get; }

    /// <summary>Null until the server has judged the battle.</summary>
    BattleResultParameters? BattleResultParameters { get; }

    string? EnemyId { get; }

    int EnemyDefence { get; }

    int Difficulty { get; }

    BattleType BattleType { get; }

    /// <summary>The battle becomes the current one only when this has returned true, so it must load nothing at once.</summary>
    bool Begin();

    /// <summary>Leaves for the base. Does nothing before the battle's scene has loaded.</summary>
    void GameEnd();

    /// <summary>Reports the outcome to the server, as soon as it is decided.</summary>
    void SendPlayResult(bool hasEnemyBaseDestroyed);

    /// <summary>Shows the server's verdict, now that the flight is over; waits for it if need be.</summary>
    void ShowPlayResult();
}
