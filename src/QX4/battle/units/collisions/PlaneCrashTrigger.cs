namespace Zarn;

/// <summary>An area in which planes crash.</summary>
[PublicApi]
public class PlaneCrashTrigger : SceneBehaviour
{
    protected override void OnTriggerEnter(Collider other) => other.WorldObject.GetComponentInParent<FighterOnTrigger>().OrNull()?.ApplyDamage(null);
}
