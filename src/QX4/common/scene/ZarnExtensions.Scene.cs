using System.Collections;
using System.Text.RegularExpressions;

/// <summary>Shorthands for scene objects and transforms.</summary>
public static partial class ZarnExtensions
{
    /// <summary>The direct children whose names match the expression.</summary>
    public static List<Transform> Find(this Transform transform, Regex regex) => [.. Matches(transform, regex)];

    /// <inheritdoc cref="Find"/>
    [PublicApi]
    public static Transform? FindFirst(this Transform transform, Regex regex) => Matches(transform, regex).FirstOrDefault();

    /// <summary>The descendant at a path with dots, such as "Body.Wing.Tip".</summary>
    [PublicApi]
    public static Transform? FindChildByPath(this Transform selfTrans, string path) => selfTrans.Find(path.Replace('.', '/'));

    /// <summary>Resets the local position, rotation and scale.</summary>
    public static Transform LocalIdentity(this Transform transform)
    {
        transform.LocalPosition = Vector3.Zero;
        transform.LocalRotation = Quaternion.Identity;
        transform.LocalScale = Vector3.One;
        return transform;
    }

    public static void CopyDataFromTrans(this Transform selfTrans, Transform fromTrans)
    {
        selfTrans.LocalPosition = fromTrans.LocalPosition;
        selfTrans.LocalRotation = fromTrans.LocalRotation;
        selfTrans.LocalScale = fromTrans.LocalScale;
    }

    [PublicApi]
    public static Vector3 GetPostion(this Matrix4x4 matrix4X4) => matrix4X4.Translation;

    /// <summary>Sets position, rotation and scale in world space from a matrix.</summary>
    [PublicApi]
    public static void Matrix4x4(this Transform transform, Matrix4x4 matrix4X4)
    {
        if (!System.Numerics.Matrix4x4.Decompose(matrix4X4, out var scale, out var rotation, out var position)) // sheared: the nearest that a transform can be
            rotation = Mathx.LookRotation(matrix4X4.Z.AsVector3(), matrix4X4.Y.AsVector3());

        transform.LocalScale = scale;
        transform.SetPose(position, rotation);
    }

    /// <summary>The object's path from the root, with backslashes.</summary>
    public static string GetDisplayHierarchy(this Transform? transform)
    {
        if (!transform.Exists()) return "null";
        return transform.Parent.Exists() ? $"{transform.Parent.GetDisplayHierarchy()}\\{transform.Name}" : transform.Name;
    }

    [PublicApi]
    public static Vector3[] GetCorner(this Bounds bounds)
    {
        var corners = new Vector3[8];
        bounds.GetCorner(corners);
        return corners;
    }

    /// <summary>Writes the eight corners of the box: the upper and the lower corner first, then their neighbours along z, y and x.</summary>
    public static void GetCorner(this Bounds bounds, Vector3[] corners)
    {
        var (min, max) = (bounds.Min, bounds.Max);
        corners[0] = max;
        corners[1] = min;
        corners[2] = min with { X = max.X };
        corners[3] = min with { Z = max.Z };
        corners[4] = max with { Y = min.Y };
        corners[5] = max with { X = min.X };
        corners[6] = max with { Z = min.Z };
        corners[7] = min with { Y = max.Y };
    }

    /// <summary>Routine that plays a clip to its end. A looping clip plays until the routine is stopped.</summary>
    /// <param name="useTimeScale">False plays the clip in real time, even during a pause.</param>
    public static IEnumerator Play(this ClipPlayer animation, string clipName, bool useTimeScale, Action? onComplete)
    {
        animation.Play(clipName);
        if (useTimeScale)
            while (animation.IsPlaying) yield return Yielders.EndOfFrame;
        else if (animation[clipName] is { } state)
            yield return PlayRealTime(animation, state);

        yield return null;
        onComplete?.Invoke();
    }

    static IEnumerator PlayRealTime(ClipPlayer animation, ClipState state)
    {
        var start = Time.RealSinceStartup;
        for (var isOver = false; !isOver;)
        {
            state.Time = (float)(Time.RealSinceStartup - start);
            isOver = state.Time >= state.Length && state.ActualWrap != WrapMode.Loop;
            if (isOver) state.Time = state.Length;
            animation.Sample();
            yield return Yielders.EndOfFrame;
        }

        animation.Stop();
    }

    static IEnumerable<Transform> Matches(Transform transform, Regex regex)
    {
        for (var i = 0; i < transform.ChildCount; i++)
            if (regex.IsMatch(transform.Child(i).Name))
                yield return transform.Child(i);
    }
}
