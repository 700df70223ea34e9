namespace Korvane.Views;

public interface IView
{
    void Init();

    void Cleanup();

    void Update(float dt);
}
