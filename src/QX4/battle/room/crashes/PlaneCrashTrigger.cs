namespace Zarn;

/// <summary>A place where planes crash.</summary>
public class PlaneCrashTrigger : SceneBehaviour
{
    protected override void OnTriggerEnter(Collider other) => other.WorldObject.GetComponentInParent<FighterOnTrigger>().OrNull()?.ApplyDamage(null);
}
