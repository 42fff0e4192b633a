namespace Zarn;

/// <summary>
/// A mark in the sky that the mouse moves. It stands still in the world while the plane turns towards it, and the plane comes
/// to rest with its nose on it.
/// </summary>
public class AimMark
{
    /// <summary>Around the nose: a mark in there needs no steering.</summary>
    public const float DeadZoneDegrees = 0.4f;

    const float DegreesPerScreen = 70; // that the mouse moves it over the screen's height
    const float FarthestDegrees = 22; // from the nose, so that it stays in the picture
    const float Eagerness = 9; // degrees a second for each degree to go
    const float LagSeconds = 0.1f; // by which the plane's turning follows the stick

    /// <summary>False while the plane is steered by other means: the mark then waits on the nose.</summary>
    public bool IsActive { get; private set; }

    /// <summary>Where it stands, seen from the plane; of length 1.</summary>
    public Vector3 Direction { get; private set; } = Vector3.UnitZ;

    /// <param name="pixels">Way of the mouse: x to the right, y up.</param>
    /// <param name="view">Tells what is up and right for the player.</param>
    public void Move(Vector2 pixels, Transform view, Vector3 nose)
    {
        if (!IsActive) Direction = nose;
        if (pixels != default)
        {
            IsActive = true;
            var way = pixels * (DegreesPerScreen / Screen.Height);
            var turn = Mathx.AngleAxis(way.X, view.Up) * Mathx.AngleAxis(-way.Y, view.Right);
            Direction = Vector3.Normalize(Vector3.Transform(Direction, turn));
        }

        var beyond = Mathx.Angle(nose, Direction) - FarthestDegrees;
        if (beyond > 0) Direction = Mathx.RotateTowards(Direction, nose, beyond);
    }

    /// <summary>Puts it on the nose until the mouse moves again.</summary>
    public void RestOn(Vector3 nose) => (IsActive, Direction) = (false, nose);

    /// <summary>The stick that brings the nose onto a mark and stops there.</summary>
    /// <param name="turning">How the plane turns at the moment: degrees a second about each of the world's axes.</param>
    /// <returns>x is pitch (+ nose down), y turn (+ right).</returns>
    public static Vector2 Steer(Vector3 mark, Quaternion plane, Vector3 turning, FlyParams flyParams)
    {
        var toPlane = Quaternion.Inverse(plane);
        var way = DegreesTo(Vector3.Transform(mark, toPlane));
        var distance = way.Length();
        if (distance <= DeadZoneDegrees) return default;

        turning = Vector3.Transform(turning, toPlane);
        way -= new Vector2(turning.X, turning.Y) * LagSeconds;
        var share = way * Eagerness / flyParams.planeRotateSpeed;
        share /= MathF.Max(1, MathF.Max(MathF.Abs(share.X), MathF.Abs(share.Y))); // straight there, also when one axis gives its best
        return new Vector2(
            MathF.CopySign(MathF.Sqrt(MathF.Abs(share.X)), share.X),
            MathF.CopySign(StickFor(MathF.Abs(share.Y), flyParams.animationClip), share.Y));
    }

    /// <summary>Degrees of pitch and yaw to a direction in the plane's own space.</summary>
    static Vector2 DegreesTo(Vector3 direction)
    {
        var aside = new Vector2(-direction.Y, direction.X);
        var length = aside.Length();
        return length < 1e-6f ? default : aside / length * (MathF.Atan2(length, direction.Z) * Mathx.RadToDeg);
    }

    /// <summary>How far the stick must be pushed for a share of the turn rate.</summary>
    static float StickFor(float share, AnimationCurve response)
    {
        var (low, high) = (0f, 1f);
        for (var i = 0; i < 12; i++)
        {
            var middle = (low + high) / 2;
            if (response.Evaluate(middle) < share)
                low = middle;
            else
                high = middle;
        }

        return high;
    }
}
