/*
 * Starts tweens on layout rectangles, graphics, canvas groups and scroll views by giving the
 * shared To overloads a delegate that reads a property and one that writes it. The target is also
 * passed as the tween's owner, so Kill finds the tween by it. The start value is read at the
 * tween's first update, not at the call. Overloads for one axis or for opacity read the whole
 * value again at each write and replace one component, so tweens of different components can run
 * side by side.
 */
namespace OrrinEngine;

public static partial class Tweens
{
    public static ValueTween<Vector2> TweenAnchoredPosition(this RectTransform target, Vector2 end, float duration) =>
        To(() => target.AnchoredPosition, value => target.AnchoredPosition = value, end, duration, target);

    /// <summary>Moves the part along x or y only.</summary>
    public static ValueTween<float> TweenAnchoredPosition(this RectTransform target, Axis axis, float end, float duration) =>
        To(() => target.AnchoredPosition[(int)axis], value => target.AnchoredPosition = With(target.AnchoredPosition, axis, value), end, duration, target);

    public static ValueTween<Vector2> TweenSize(this RectTransform target, Vector2 end, float duration) =>
        To(() => target.SizeDelta, value => target.SizeDelta = value, end, duration, target);

    /// <summary>
    /// Writes opacity along with the other channels, so a TweenAlpha on the same graphic competes
    /// with it, and the one updated later in the frame wins.
    /// </summary>
    public static ValueTween<Color> TweenColor(this Graphic target, Color end, float duration) =>
        To(() => target.Color, value => target.Color = value, end, duration, target);

    /// <summary>Changes only the opacity.</summary>
    public static ValueTween<float> TweenAlpha(this Graphic target, float end, float duration) =>
        To(() => target.Color.A, value => target.Color = target.Color.WithAlpha(value), end, duration, target);

    public static ValueTween<float> TweenAlpha(this CanvasGroup target, float end, float duration) =>
        To(() => target.Alpha, value => target.Alpha = value, end, duration, target);

    public static ValueTween<Vector2> TweenNormalizedPosition(this ScrollRect target, Vector2 end, float duration) =>
        To(() => target.NormalizedPosition, value => target.NormalizedPosition = value, end, duration, target);

    /// <summary>Scrolls along x or y only.</summary>
    public static ValueTween<float> TweenNormalizedPosition(this ScrollRect target, Axis axis, float end, float duration) => axis == Axis.X
        ? To(() => target.HorizontalNormalizedPosition, value => target.HorizontalNormalizedPosition = value, end, duration, target)
        : To(() => target.VerticalNormalizedPosition, value => target.VerticalNormalizedPosition = value, end, duration, target);

    /// <summary>
    /// Uses the axis as the component index: with index 1 and value 5, (3, 7) becomes (3, 5).
    /// Callers assign the result back to the property, which is what moves the target.
    /// </summary>
    static Vector2 With(Vector2 vector, Axis axis, float value)
    {
        vector[(int)axis] = value;
        return vector;
    }
}
