namespace Korvane.Views;

/// <summary>Marks the root of a model that windows can show; its <see cref="CameraSettingsLayout"/>s sit beside it.</summary>
public sealed class RenderTargetObjectLayout : Behaviour;
