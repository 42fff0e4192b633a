namespace Zarn;

/// <summary>Vector rotations and arcs, in degrees. The AI, the battle cameras and the radar share them.</summary>
public static class MathUtil
{
    [PublicApi]
    public static Vector2 GetVerticalVec(Vector2 sourceVec, bool clockwise) =>
        clockwise ? new Vector2(sourceVec.Y, -sourceVec.X) : new Vector2(-sourceVec.Y, sourceVec.X);

    /// <summary>Rotates a vector counter-clockwise; z of the result is 0.</summary>
    [PublicApi]
    public static Vector3 RotateVector2(Vector2 sourceVec, float angle) => new(RotateVector2(sourceVec.X, sourceVec.Y, angle), 0);

    /// <summary>Rotates a vector counter-clockwise.</summary>
    public static Vector2 RotateVector2(float x, float y, float angle)
    {
        var (sin, cos) = MathF.SinCos(angle * Mathx.DegToRad);
        return new Vector2(x * cos - y * sin, x * sin + y * cos);
    }

    /// <summary>Turns <paramref name="p"/> about the unit axis <paramref name="n"/> by Rodrigues' formula.</summary>
    public static Vector3 RotateVector3(Vector3 p, Vector3 n, float angle)
    {
        var (sin, cos) = MathF.SinCos(angle * Mathx.DegToRad);
        return p * cos + Vector3.Cross(n, p) * sin + n * (Vector3.Dot(n, p) * (1 - cos));
    }

    /// <summary>Wraps an angle to the range from 0 to 360. Both ends stay as they are.</summary>
    public static float PruneAngleTo_0_360(float angle) => angle is >= 0 and <= 360 ? angle : angle - MathF.Floor(angle / 360) * 360;

    /// <summary>True if an angle lies on an arc, which may cross 0. The angles aren't wrapped first.</summary>
    public static bool IsAngleBetween(float angle, float angleFrom, float angleTo) => angleFrom <= angleTo
        ? angleFrom <= angle && angle <= angleTo
        : (angle >= 0 && angle <= angleTo) || (angleFrom <= angle && angle <= 360);

    /// <summary>Wraps an angle and limits it to the nearer end of an arc.</summary>
    public static float ClampAngle(float angle, float angleFrom, float angleTo)
    {
        angle = PruneAngleTo_0_360(angle);
        var from = PruneAngleTo_0_360(angleFrom);
        var to = PruneAngleTo_0_360(angleTo);
        if (IsAngleBetween(angle, from, to)) return angle;
        if (from > to) return angle <= (from + to) / 2 ? to : from;

        var gapMiddle = PruneAngleTo_0_360((from + to) / 2 + 180);
        return IsAngleBetween(angle, gapMiddle, from) ? from : to;
    }
}
