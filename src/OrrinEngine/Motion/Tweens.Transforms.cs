namespace OrrinEngine;

public static partial class Tweens
{
    public static ValueTween<Vector3> TweenPosition(this Transform target, Vector3 end, float duration) =>
        To(() => target.Position, value => target.Position = value, end, duration, target);

    public static ValueTween<Vector3> TweenLocalPosition(this Transform target, Vector3 end, float duration) =>
        To(() => target.LocalPosition, value => target.LocalPosition = value, end, duration, target);

    /// <summary>Moves the object along one world axis only, so other code can move it along the others.</summary>
    public static ValueTween<float> TweenPosition(this Transform target, Axis axis, float end, float duration) =>
        To(() => target.Position[(int)axis], value => target.Position = With(target.Position, axis, value), end, duration, target);

    public static ValueTween<float> TweenLocalPosition(this Transform target, Axis axis, float end, float duration) =>
        To(() => target.LocalPosition[(int)axis], value => target.LocalPosition = With(target.LocalPosition, axis, value), end, duration, target);

    /// <summary>Rotates the object in world space by the shortest way.</summary>
    public static ValueTween<Quaternion> TweenRotation(this Transform target, Quaternion end, float duration) =>
        To(() => target.Rotation, value => target.Rotation = value, end, duration, target);

    /// <summary>Rotates the object in local space by the shortest way.</summary>
    public static ValueTween<Quaternion> TweenLocalRotation(this Transform target, Quaternion end, float duration) =>
        To(() => target.LocalRotation, value => target.LocalRotation = value, end, duration, target);

    public static ValueTween<Vector3> TweenScale(this Transform target, Vector3 end, float duration) =>
        To(() => target.LocalScale, value => target.LocalScale = value, end, duration, target);

    public static ValueTween<Vector3> TweenScale(this Transform target, float end, float duration) =>
        target.TweenScale(new Vector3(end), duration);

    public static ValueTween<float> TweenScale(this Transform target, Axis axis, float end, float duration) =>
        To(() => target.LocalScale[(int)axis], value => target.LocalScale = With(target.LocalScale, axis, value), end, duration, target);

    /// <summary>Moves the object at constant speed along a smooth curve through all points, starting at its present position.</summary>
    public static PathTween TweenPath(this Transform target, ReadOnlySpan<Vector3> points, float duration, bool facesAhead = false) =>
        Start(new PathTween(target, points, duration, facesAhead));

    /// <summary>Shakes the object around its local position, to which it returns at the end.</summary>
    /// <param name="strength">The greatest distance on each axis.</param>
    /// <param name="vibrations">How often the direction changes in total.</param>
    /// <param name="fades">True lets the shaking fade out, false stops it at full strength.</param>
    public static ShakeTween ShakePosition(this Transform target, float duration, Vector3 strength, int vibrations = 10, bool fades = true) =>
        Start(new ShakeTween(target, duration, strength, vibrations, fades, turns: false));

    /// <summary>Shakes the object around its local rotation, to which it returns at the end.</summary>
    /// <param name="strength">The greatest angle about each axis, in degrees.</param>
    /// <param name="vibrations">How often the direction changes in total.</param>
    /// <param name="fades">True lets the shaking fade out, false stops it at full strength.</param>
    public static ShakeTween ShakeRotation(this Transform target, float duration, Vector3 strength, int vibrations = 10, bool fades = true) =>
        Start(new ShakeTween(target, duration, strength, vibrations, fades, turns: true));

    static Vector3 With(Vector3 vector, Axis axis, float value)
    {
        vector[(int)axis] = value;
        return vector;
    }
}
