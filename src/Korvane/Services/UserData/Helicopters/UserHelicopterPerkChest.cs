namespace Korvane.Services.UserData;

public enum UserPerkChestStatus
{
    Locked,

    /// <summary>Ready to be collected.</summary>
    Unlocked,

    Collected,
}

/// <summary>A reward in the perk tree that opens at a helicopter level.</summary>
public sealed class UserHelicopterPerkChest(string helicopterId, string perkTreeId, PerkTreeChestParameters staticData)
    : PerkTreeNode(helicopterId)
{
    public event Action? EventHelicopterPerkChestUpdated;

    /// <summary>Whether a collect request is in flight.</summary>
    public bool Locked { get; private set; }

    public string PerkTreeId => perkTreeId;

    public int ChestId => staticData.ChestId;

    public UserPerkChestStatus Status { get; private set; }

    public bool IsHelicopterLevelReceived => HelicopterLevel >= staticData.Requirements.HelicopterLevel;

    public PerkTreeChestParameters GetStaticData() => staticData;

    public void SetUnlockStatus() => SetStatus(UserPerkChestStatus.Unlocked);

    /// <summary>The server lists only the chests that wait: one that is in reach and not listed has been collected.</summary>
    public void SetLockStatus() =>
        SetStatus(IsHelicopterLevelReceived ? UserPerkChestStatus.Collected : UserPerkChestStatus.Locked);

    /// <param name="callback">Runs only on success.</param>
    public void Collect(Action<INetworkResponse>? callback = null)
    {
        Locked = true;
        NetworkService.Instance.CollectChestPerkHelicopter(HelicopterId, ChestId, response =>
        {
            if (response.Error == ErrorType.Ok)
            {
                callback?.Invoke(response);
                Locked = false;
            }

            return NetworkRequestErrorProcessingTypes.ErrorMissed;
        });
    }

    private void SetStatus(UserPerkChestStatus status)
    {
        Status = status;
        EventHelicopterPerkChestUpdated?.Invoke();
    }
}
