namespace Zarn;

/// <summary>
/// The aim mark of mouse steering: a mark in the sky that the mouse moves. It stays fixed in the world while the plane turns its nose to it. Pairs of
/// angles are like the stick: x is pitch (+ down), y turn (+ right).
/// </summary>
public class AimMark
{
    /// <summary>Radius around the nose in which a mark needs no steering, in degrees.</summary>
    public const float DeadZoneDegrees = 0.4f;

    const float DegreesPerScreen = 70; // that the mouse moves it over the screen's height
    const float FetchingGain = 4; // out of sight it comes back so much faster, or the mouse would seem dead
    const float Eagerness = 9; // degrees a second for each degree to go
    const float LagSeconds = 0.1f; // by which the plane's turning follows the stick

    static readonly Vector2 sight = new(24, 31); // from the nose, within the picture
    static readonly Vector2 farthest = new(85, 170); // beyond these it would come round on the other side

    /// <summary>True while the mouse steers the plane. Otherwise the mark stays on the nose.</summary>
    public bool IsActive { get; private set; }

    /// <summary>The mark's direction from the plane, as a unit vector.</summary>
    public Vector3 Goal { get; private set; } = Vector3.UnitZ;

    /// <summary>The direction in which to draw the mark. Outside the view, it is at the edge on the side to which the plane turns.</summary>
    public Vector3 Direction { get; private set; } = Vector3.UnitZ;

    /// <param name="pixels">Way of the mouse: x to the right, y up.</param>
    public void Move(Vector2 pixels, Quaternion plane)
    {
        var bearings = new Bearings(plane);
        if (!IsActive) Goal = bearings.At(default);
        if (pixels != default)
        {
            var way = Shift(bearings.To(Goal), new Vector2(-pixels.Y, pixels.X) * (DegreesPerScreen / Screen.Height));
            (IsActive, Goal) = (true, bearings.At(Vector2.Clamp(way, -farthest - bearings.Nose, farthest - bearings.Nose)));
        }

        Direction = bearings.At(WithinSight(bearings.To(Goal)));
    }

    /// <summary>Sets the direction to which the plane turns.</summary>
    /// <param name="direction">In the world, of length 1.</param>
    public void PointAt(Vector3 direction) => (IsActive, Goal) = (true, direction);

    /// <summary>Places the mark on the nose until the mouse moves again.</summary>
    public void RestOn(Vector3 nose)
    {
        IsActive = false;
        Goal = nose;
        Direction = nose;
    }

    /// <summary>The stick input that turns the nose to a mark and stops there.</summary>
    /// <param name="turning">How the plane turns at the moment: degrees a second about each of the world's axes.</param>
    public static Vector2 Steer(Vector3 mark, Quaternion plane, Vector3 turning, FlyParams flyParams)
    {
        if (Mathx.Angle(mark, Vector3.Transform(Vector3.UnitZ, plane)) <= DeadZoneDegrees) return default;

        var bearings = new Bearings(plane);
        var way = bearings.To(mark);
        way.Y *= MathF.Cos(way.X * Mathx.DegToRad); // far above or below, much turning gains little
        way -= bearings.RatesOf(turning) * LagSeconds;
        var share = way * Eagerness / flyParams.planeRotateSpeed;
        share /= MathF.Max(1, MathF.Max(MathF.Abs(share.X), MathF.Abs(share.Y))); // straight there, also when one axis gives its best
        return new Vector2(
            MathF.CopySign(MathF.Sqrt(MathF.Abs(share.X)), share.X),
            MathF.CopySign(StickFor(MathF.Abs(share.Y), flyParams.animationClip), share.Y));
    }

    static Vector2 Shift(Vector2 way, Vector2 step)
    {
        var hidden = way - WithinSight(way);
        if (hidden == default) return way + step;
        var back = MathF.Max(0, -Vector2.Dot(step, Vector2.Normalize(way)));
        return way + step - hidden * MathF.Min(1, back * (FetchingGain - 1) / hidden.Length());
    }

    static Vector2 WithinSight(Vector2 way) => way / MathF.Max(1, (way / sight).Length());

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

    /// <summary>Directions as angles from the nose, about the axes that the plane turns about: near level a turn follows the horizon.</summary>
    readonly struct Bearings
    {
        readonly Quaternion axes;

        public Bearings(Quaternion plane)
        {
            var angles = Mathx.ToEuler(plane);
            var isLevel = FlySystem.IsNearLevel(angles);
            axes = isLevel ? Mathx.Euler(0, angles.Y, 0) : plane;
            Nose = new Vector2(isLevel ? Mathx.DeltaAngle(0, angles.X) : 0, 0);
        }

        public Vector2 Nose { get; }

        public Vector2 To(Vector3 direction)
        {
            var local = Local(direction);
            return new Vector2(MathF.Atan2(-local.Y, float.Hypot(local.X, local.Z)), MathF.Atan2(local.X, local.Z)) * Mathx.RadToDeg - Nose;
        }

        public Vector3 At(Vector2 way) => Vector3.Transform(Vector3.UnitZ, axes * Mathx.Euler(Nose.X + way.X, way.Y, 0));

        public Vector2 RatesOf(Vector3 turning) => Local(turning).AsVector4().AsVector2();

        Vector3 Local(Vector3 inWorld) => Vector3.Transform(inWorld, Quaternion.Inverse(axes));
    }
}
