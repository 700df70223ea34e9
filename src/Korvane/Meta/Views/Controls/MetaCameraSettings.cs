namespace Korvane.Meta.Views;

/// <summary>Lengths are in world units.</summary>
public sealed class MetaCameraSettings : SettingsAsset
{
    public const float PixelsPerSpeed = 10;

    /// <summary>The longest step that a drag makes in one frame.</summary>
    public float SwipeBorder { get; init; }

    /// <summary>How far a drag of <see cref="PixelsPerSpeed"/> pixels moves the view.</summary>
    public float Speed { get; set; }

    /// <summary>How fast the view follows, per second.</summary>
    public float LerpSpeed { get; init; }

    public float Distance { get; init; }
    public float Height { get; init; }

    /// <summary>The yaw, in degrees.</summary>
    public float Rotation { get; init; }

    public Vector3 CircleCenter { get; init; }
    public float CircleRadius { get; init; }

    /// <summary>On the ground: X and Z.</summary>
    public Vector2 StartCameraPosition { get; init; }

    /// <summary>The soft limits, inside which the zoom springs back.</summary>
    public float MinBorderZoom { get; init; }

    /// <inheritdoc cref="MinBorderZoom"/>
    public float MaxBorderZoom { get; init; }

    public float MinZoom { get; init; }
    public float MaxZoom { get; init; }
    public float ZoomSpeed { get; init; }
    public float ZoomFrictionFactorMax { get; init; }
    public float ZoomFrictionFactorMin { get; init; }

    /// <summary>Seconds that springing back takes.</summary>
    public float BackZoomDelay { get; init; }
}
