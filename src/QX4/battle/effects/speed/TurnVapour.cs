namespace Zarn;

/// <summary>Adapts the condensation on the same object to how hard its plane turns.</summary>
public class TurnVapour : SceneBehaviour
{
    Vapour mist;
    PlaneMotion? motion;

    protected override void OnStart()
    {
        mist = GetComponent<Vapour>()!;
        motion = WorldObject.GetComponentInParent<PlaneMotion>();
    }

    protected override void OnUpdate() => mist.Strength = motion.Exists() ? motion.Pull : 0;
}
