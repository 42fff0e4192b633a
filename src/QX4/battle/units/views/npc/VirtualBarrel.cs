namespace Zarn;

/// <summary>
/// The invisible turret that a battery aims. It turns at a fixed rate and determines the direction of shots. The visible turret copies its rotation.
/// </summary>
public class VirtualBarrel : SceneBehaviour
{
    /// <summary>Turn rate in degrees per second.</summary>
    public const float RotateSpeed = 90;

    /// <summary>The angle that is reported when the barrel cannot aim.</summary>
    const float CannotAim = 180;

    int fireBarrelIndex;

    /// <summary>The muzzles of a turret with several barrels; can be empty.</summary>
    [Stored] public Transform[] barrelFollowTrans = [];

    /// <summary>The node that rotates.</summary>
    [Stored] public Transform? barrelTrans;

    [Stored] public Transform muzzleTrans;
    [Stored] public bool freezeRotation;

    /// <summary>Limits the targets to <see cref="xRange"/> and <see cref="yRange"/>.</summary>
    [Stored] public bool limitRotation;

    // Least and greatest pitch and heading, in world degrees. A range may start below 0; negative pitch is up.
    [Stored] public int[] xRange = [0, 0];
    [Stored] public int[] yRange = [0, 0];

    public bool IsInView(UnitManager target) => IsInView(target.ViewRoot().Position);

    public bool IsInView(Vector3 targetPos)
    {
        if (!limitRotation) return true;
        var euler = Mathx.ToEuler(Mathx.LookRotation(targetPos - Transform.Position));
        return Contains(xRange, euler.X) && Contains(yRange, euler.Y);
    }

    /// <summary>Turns towards a point for one frame. False if the point is outside the limits.</summary>
    public bool TryAimAt(Vector3 targetPos) => TryAimAt(targetPos, out _);

    /// <inheritdoc cref="TryAimAt(Vector3)"/>
    /// <param name="angle">The angle that is still left to turn, in degrees.</param>
    public bool TryAimAt(Vector3 targetPos, out float angle)
    {
        var isInView = IsInView(targetPos);
        angle = isInView ? AimAt(targetPos, completeNow: false) : CannotAim;
        return isInView;
    }

    /// <returns>Degrees that are still left to turn; 180 when the barrel cannot aim.</returns>
    public float AimAt(Vector3 targetPos, bool completeNow)
    {
        if (freezeRotation || !barrelTrans.Exists() || Mathx.Same(targetPos, Transform.Position)) return CannotAim;
        var aim = Mathx.LookRotation(targetPos - barrelTrans.Position);
        barrelTrans.Rotation = completeNow ? aim : Mathx.RotateTowards(barrelTrans.Rotation, aim, RotateSpeed * Time.Delta);
        return Mathx.Angle(aim, barrelTrans.Rotation);
    }

    /// <summary>The position of a random muzzle.</summary>
    public Vector3 GetFirePosition()
    {
        if (barrelFollowTrans.Length == 0) return muzzleTrans.Position;
        fireBarrelIndex = Rng.Range(0, barrelFollowTrans.Length);
        return barrelFollowTrans[fireBarrelIndex].Position;
    }

    /// <summary>A direction 10 to 14 degrees off the target, for missiles that steer themselves.</summary>
    public Quaternion GetFireRotation(UnitManager? target)
    {
        if (freezeRotation || !target.Exists()) return muzzleTrans.Rotation;
        var point = target.ViewRoot().Position;
        var way = point - Transform.Position;
        var direction = Mathx.Normalize(way);
        var aside = Mathx.Normalize(Vector3.Transform(Vector3.Cross(direction, Vector3.UnitY), Mathx.AngleAxis(Rng.Range(0f, 360f), direction)));
        return Mathx.LookRotation(point + aside * (way.Length() * MathF.Tan(Rng.Range(10, 15) * Mathx.DegToRad)) - muzzleTrans.Position);
    }

    /// <summary>Copies the rotations of a turret that another client aims.</summary>
    public void SyncRotation(Quaternion barrelRotation, Quaternion muzzleRotation)
    {
        if (freezeRotation) return;
        if (barrelTrans.Exists()) barrelTrans.LocalRotation = barrelRotation;
        if (muzzleTrans.Exists()) muzzleTrans.LocalRotation = muzzleRotation;
    }

    static bool Contains(int[] range, float degrees) =>
        (degrees >= range[0] && degrees <= range[1]) || (degrees - 360 >= range[0] && degrees - 360 <= range[1]);
}
