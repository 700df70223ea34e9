namespace Korvane.Services.UserData;

/// <summary>Something that is locked while a request about it is in flight.</summary>
public interface ILockable
{
    event Action? EventLockChanged;

    bool Locked { get; }

    /// <summary>Where the waiting marker stands.</summary>
    Vector3 GetWaitPosition();
}
