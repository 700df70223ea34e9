/*
 * Component type that HighlightService.SetRenderContext takes beside the camera.
 */
namespace Korvane.Play.Effects;

public sealed class HighlightLayout : Behaviour;
