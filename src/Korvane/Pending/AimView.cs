/*
 * Takes the aim's state and positions without storing them, so both position getters return the
 * default vector whatever was passed in before.
 */
namespace Korvane.Play.Hud;

public sealed class AimView
{
    public void Visible(bool visible) { }

    public void Active(bool active) { }

    public void Locked(bool locked) { }

    public void AimAnimation(float signatureRadius) { }

    public void Position(Vector2 position) { }

    public void LockPosition(Vector2 position) { }

    public void AoeAimPosition(Vector3 position) { }

    public Vector2 GetPosition() => default;

    public Vector2 GetAssistPosition() => default;
}
