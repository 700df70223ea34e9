/*
 * Describes the device through one interface, with platform and type fixed to "android" and the
 * other answers read from Device.Info at each call. StatisticService gets its instance from
 * DeviceInfoStrategy.Create when it is constructed and keeps it.
 */
namespace Korvane.Services.Statistics;

/// <summary>The device as the analytics endpoint wants it described.</summary>
public interface IDeviceInfo
{
    string GetPlatformType();
    string GetOsVersion();
    string GetDeviceBrand();
    string GetDeviceManufacturer();
    string GetDeviceType();
    string GetDeviceModel();
}

public sealed class AndroidDeviceInfo : IDeviceInfo
{
    public string GetPlatformType() => "android";

    public string GetOsVersion() => Device.Info.Description;

    public string GetDeviceBrand() => Device.Info.Model;

    public string GetDeviceManufacturer() => Device.Info.Model;

    public string GetDeviceType() => "android";

    public string GetDeviceModel() => Device.Info.Model;
}

public static class DeviceInfoStrategy
{
    public static IDeviceInfo Create() => new AndroidDeviceInfo();
}
