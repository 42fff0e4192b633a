namespace Zarn;

/// <summary>Turns one object as another one is turned, about the axes that are not left out.</summary>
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
        follower.Euler = new Vector3(ignoreAngleX ? own.X : led.X, ignoreAngleY ? own.Y : led.Y, ignoreAngleZ ? own.Z : led.Z);
    }
}
