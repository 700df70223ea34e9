/*
 * Scene component whose Play call has an empty body.
 */
namespace Korvane.Play.Effects;

public sealed class DestroyLayout : Behaviour
{
    public void Play() { }
}
