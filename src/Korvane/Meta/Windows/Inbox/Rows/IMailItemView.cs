namespace Korvane.Meta.Windows.Inbox;

/// <summary>A row of the mail list, or one of its looks.</summary>
public interface IMailItemView
{
    event Action<IMailItemView>? OnSelectedValueChanged;

    Mail Mail { get; }

    bool Selected { get; }

    bool CanSelect { get; }

    SceneObject Transform { get; }

    void Init();

    void Cleanup();

    void Destroy();

    void Select(bool selected);

    /// <summary>Raises no event.</summary>
    void SilentSelect(bool selected);
}
