/*
 * Builds tweens that write a property of an object, a graphic or a group and bind themselves to
 * its owner, plus the options chained onto a tween. Each option changes the tween it is called on
 * and returns it in its own type, so a TweenSequence stays one through a chain.
 */
using Korvane.Engine.Ui;

namespace Korvane.Engine.Tweening;

/// <summary>The options of a tween, and the common tweens of objects.</summary>
public static class Tweens
{
    extension<T>(T tween) where T : Tween
    {
        public T Eased(Ease ease)
        {
            tween.Ease = ease;
            // Drops a curve given earlier; the overload for curves leaves Ease as it is.
            tween.Curve = null;
            return tween;
        }

        /// <summary>Eases along a curve from 0 to 1, stretched over the tween's duration.</summary>
        public T Eased(Curve curve)
        {
            tween.Curve = curve;
            return tween;
        }

        public T OnComplete(Action callback)
        {
            // Adds to the callbacks that are already there.
            tween.Completed += callback;
            return tween;
        }

        /// <summary>Ends the tween quietly, and any sequence that it is in, once the object is destroyed.</summary>
        public T BoundTo(SceneObject target)
        {
            // There is one target, so a second call replaces the first, even the one that the
            // tweens below have set.
            tween.Target = target;
            return tween;
        }
    }

    extension(SceneObject target)
    {
        // The start is a getter, not a value, so that a tween in a sequence can start from where
        // the step before it left the object.
        public Tween TweenPosition(Vector3 end, float duration) =>
            Tween.To(() => target.Position, value => target.Position = value, end, duration).BoundTo(target);

        public Tween TweenLocalPosition(Vector3 end, float duration) =>
            Tween.To(() => target.LocalPosition, value => target.LocalPosition = value, end, duration).BoundTo(target);

        public Tween TweenScale(Vector3 end, float duration) =>
            Tween.To(() => target.LocalScale, value => target.LocalScale = value, end, duration).BoundTo(target);

        public Tween TweenScale(float end, float duration) => target.TweenScale(new Vector3(end), duration);
    }

    public static Tween TweenColor(this Graphic graphic, Color end, float duration) =>
        Tween.To(() => graphic.Color, value => graphic.Color = value, end, duration).BoundTo(graphic.Owner);

    public static Tween TweenAlpha(this Graphic graphic, float end, float duration) =>
        Tween.To(() => graphic.Alpha, value => graphic.Alpha = value, end, duration).BoundTo(graphic.Owner);

    public static Tween TweenAlpha(this UiGroup group, float end, float duration) =>
        Tween.To(() => group.Alpha, value => group.Alpha = value, end, duration).BoundTo(group.Owner);
}
