/*
 * Each update rebuilds the follower's Euler angles from the target's, and does nothing while
 * either is missing.
 */
namespace Zarn;

/// <summary>Copies the rotation of another object, optionally without some axes.</summary>
public class FollowRotation : SceneBehaviour
{
    [Stored] public Transform? target;
    [Stored] public Transform? follower;
    [Stored] public bool ignoreAngleX;
    [Stored] public bool ignoreAngleY;
    [Stored] public bool ignoreAngleZ;

    protected override void OnUpdate()
    {
        if (!target.Exists() || !follower.Exists()) return;
        var (own, led) = (follower.Euler, target.Euler);
        // With only ignoreAngleZ set, own (0, 0, 30) and led (10, 90, 5) give (10, 90, 30).
        follower.Euler = new Vector3(ignoreAngleX ? own.X : led.X, ignoreAngleY ? own.Y : led.Y, ignoreAngleZ ? own.Z : led.Z);
    }
}
