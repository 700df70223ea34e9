namespace Korvane.Meta.Windows.Leagues;

/// <summary>What a league is to the player.</summary>
public enum LeagueState
{
    /// <summary>The player's own, with its season running.</summary>
    Active,

    /// <summary>The player's own, between two seasons.</summary>
    NotAvailable,

    /// <summary>Below the player's own.</summary>
    Complete,

    /// <summary>Above the player's own, and played in before.</summary>
    Next,

    /// <summary>Above the player's own, with the reward for entering it still to be won.</summary>
    NextReward,

    /// <summary>Closed to the player, who lacks the starter item or has no way there.</summary>
    NotAvailableToUser,
}
