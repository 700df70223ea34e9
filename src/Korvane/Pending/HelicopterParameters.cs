/*
 * Read-only helicopter figures, each reading as zero, the resistance to every type included, so
 * code that divides by one must guard against zero.
 */
namespace Korvane.Services.UserData;

public sealed class HelicopterParameters
{
    public int MaxStructure => 0;

    public int Damage => 0;

    public int StartEnergy => 0;

    public float RateOfFire => 0;

    public float BulletSpeed => 0;

    public float CritChance => 0;

    public float CritMult => 0;

    public float ResistForType(ResistType type) => 0;
}
