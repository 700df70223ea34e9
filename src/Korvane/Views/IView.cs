namespace Korvane.Views;

/// <summary>A plain object that drives a piece of the scene or the interface, and is ticked by its owner.</summary>
public interface IView
{
    void Init();

    void Cleanup();

    void Update(float dt);
}

public interface IView<out T> : IView
{
    T Layout { get; }
}
