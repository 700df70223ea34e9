/*
 * Gives sounds their names as compile-time constants, each equal to its own identifier through
 * nameof. SoundShelf puts Sound.Folder before such a name to form the key under which a recipe
 * enters the library, and a clip's Sound cue hands a name to SoundPlayer. Renaming a constant
 * therefore changes the string as well, and anything that spells the name out by hand has to
 * follow.
 */
namespace Korvane.Content.Sounds;

/// <summary>
/// The sounds that templates and effects play. Those that the game asks for are named like the members of its layout.
/// </summary>
public static class SoundNames
{
    /// <summary>
    /// The value is the bare identifier, here "Click", with neither folder nor extension.
    /// </summary>
    public const string Click = nameof(Click);
    public const string Switch = nameof(Switch);
    public const string Chime = nameof(Chime);

    public const string ChestDrop = nameof(ChestDrop);
    public const string ChestOpen = nameof(ChestOpen);
    public const string RewardShow = nameof(RewardShow);
    public const string RewardCollect = nameof(RewardCollect);
    public const string Unlock = nameof(Unlock);
    public const string LevelUp = nameof(LevelUp);
    public const string Victory = nameof(Victory);
    public const string Defeat = nameof(Defeat);

    public const string Gun = nameof(Gun);
    public const string Cannon = nameof(Cannon);
    public const string Laser = nameof(Laser);
    public const string Zap = nameof(Zap);
    public const string Rocket = nameof(Rocket);
    public const string Hit = nameof(Hit);
    public const string HullHit = nameof(HullHit);
    public const string SmallExplosion = nameof(SmallExplosion);
    public const string Explosion = nameof(Explosion);
    public const string BigExplosion = nameof(BigExplosion);
    public const string GreatExplosion = nameof(GreatExplosion);
    public const string Cheer = nameof(Cheer);
    public const string EngineCough = nameof(EngineCough);
    public const string Alarm = nameof(Alarm);
    public const string Shield = nameof(Shield);
    public const string Repair = nameof(Repair);
    public const string Freeze = nameof(Freeze);
    public const string PowerUp = nameof(PowerUp);
    public const string PowerDown = nameof(PowerDown);

    // These go on until they are stopped, so they need a SoundSource.
    public const string TypingLoop = nameof(TypingLoop);
    public const string RadarLoop = nameof(RadarLoop);
    public const string RotorLoop = nameof(RotorLoop);
    public const string MachineGunLoop = nameof(MachineGunLoop);
    public const string BeamLoop = nameof(BeamLoop);
    public const string FireLoop = nameof(FireLoop);
    /// <summary>
    /// A name without the ending Loop can still belong to this group, as here and with the music.
    /// The name itself makes nothing repeat: that is settled when the sound is registered, by
    /// SoundShelf.AddLoop instead of Add.
    /// </summary>
    public const string Sea = nameof(Sea);
    public const string BaseMusic = nameof(BaseMusic);
    public const string BattleMusic = nameof(BattleMusic);
}
