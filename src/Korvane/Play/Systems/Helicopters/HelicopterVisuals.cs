using Korvane.Play.Model;
using Korvane.Play.Notifiers;

namespace Korvane.Play.Systems;

internal static class HelicopterVisuals
{
    public static HelicopterVisualSettings? Of(GameEntity helicopter) =>
        ResourceManager.FindSettings<HelicopterVisualSettings>(helicopter.HelicopterRecord.VisualParameters?.VisualKey);

    /// <summary>The first animation stands in for a type that the helicopter lacks.</summary>
    public static HelicopterAnimationSettings? Animation(GameEntity helicopter, HelicopterAnimationTypes type)
    {
        var animations = Of(helicopter)?.AnimationSettings ?? [];
        return animations.FirstOrDefault(animation => animation.Type == type) ?? animations.FirstOrDefault();
    }

    public static void Trigger(GameEntity helicopter, HelicopterAnimationSettings animation) =>
        helicopter.animationChangedNotifier.Notifier.Notify(AnimationType.TriggerValue, Animator.Hash(animation.Key), true, 0);

    /// <summary>Keeps the nose within the map's limits, so that a steep route does not tip the picture.</summary>
    public static Vector3 LimitPitch(Vector3 angles, Services.StaticData.PlayerParameters? limits)
    {
        var pitch = angles.X % 360;
        pitch = pitch > 180 ? pitch - 360 : pitch;
        return angles with { X = Maths.Clamp(pitch, limits?.MinHelicopterAngleX ?? 0, limits?.MaxHelicopterAngleX ?? 0) };
    }
}
