namespace Korvane.Effects;

/// <summary>One playing effect.</summary>
public interface IFxView : IView
{
    bool IsCompleted { get; }

    /// <summary>
    /// Ends the effect early. Safe on one that has completed, so its starter may keep it for as long as it likes.
    /// </summary>
    void Kill();

    /// <summary>Replaces the settings' duration; only before <see cref="IView.Init"/>.</summary>
    void SetDuration(float duration);
}
