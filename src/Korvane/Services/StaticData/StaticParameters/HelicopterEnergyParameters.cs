namespace Korvane.Services.StaticData;

/// <param name="EnergySlot">The energy that one bar of the HUD stands for.</param>
/// <param name="RecoveryTimeByOneEnergy">Seconds.</param>
public readonly record struct HelicopterEnergyParameters(
    int EnergyMaximum, int EnergySlot, int EnergyStart, float RecoveryTimeByOneEnergy)
{
    public static HelicopterEnergyParameters CreateFromJson(JsonObject json) => new(
        json.GetValue<int>("energy_maximum"),
        json.GetValue<int>("energy_slot"),
        json.GetValue<int>("energy_start"),
        json.GetValue<float>("recovery_time_by_one_energy"));
}
