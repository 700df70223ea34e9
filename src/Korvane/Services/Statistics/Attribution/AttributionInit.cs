/*
 * Reads the packaged attribution settings when its scene object starts, and starts
 * Device.Attribution with them and the device's id as the customer user id.
 */
namespace Korvane.Services.Statistics;

/// <summary>Starts install attribution with its scene.</summary>
public sealed class AttributionInit : Behaviour
{
    private const string SettingsFile = "settings/attribution.json";

    protected override void OnStart()
    {
        // Without the file this throws, so attribution is not started with missing settings.
        var text = PackagedFiles.ReadText(SettingsFile) ?? throw new FileNotFoundException($"{SettingsFile} is not packaged.");
        var settings = JsonNode.Parse(text)?.AsObject();
        string Setting(string key) => settings.GetValue<string>(key) ?? "";

        Device.Attribution.Start(new AttributionIdentity(
            DeveloperKey: Setting("developer_key"),
            AppId: Setting("app_id"),
            CustomerUserId: Utils.GetDeviceId(),
            CallbackReceiver: Setting("callback_receiver")));
    }
}
