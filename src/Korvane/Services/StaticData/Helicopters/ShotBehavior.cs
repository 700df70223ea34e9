namespace Korvane.Services.StaticData;

/// <summary>How a helicopter's weapon is fired. The names are written as the game parameters spell them.</summary>
public enum ShotBehavior
{
    /// <summary>Shoots wherever it is aimed, from a pool of ammunition.</summary>
    nontarget,

    /// <summary>Shoots at the targets it has locked.</summary>
    target,

    /// <summary>Fires without pause until it overheats.</summary>
    machinegun,
}
