using Zarn.QX4;

namespace Zarn;

/// <summary>Shows hits: a cross with the damage on targets of the player, and an arrow to attackers of the player. Its rectangle covers the picture.</summary>
[ExecutionOrder(StepOrder.Hud)]
public class HitFeedback : SceneBehaviour
{
    const float ShowSeconds = 0.9f;
    const float FadeSeconds = 0.3f;
    const float PopSeconds = 0.12f;
    const float PopScale = 1.5f;
    const float SightDistance = 900; // metres ahead of the plane

    /// <summary>Seconds in which further hits of one attacker bring no new arrow: a burst would pile them up.</summary>
    const float ArrowInterval = 0.8f;

    [Stored] public CanvasGroup Marker;
    [Stored] public Transform Cross;

    /// <summary>What stands beside the cross, on the side away from the gun sight.</summary>
    [Stored] public RectTransform Words;

    /// <summary>The label with the total damage of successive hits.</summary>
    [Stored] public Text Damage;

    /// <summary>Distance in canvas units from the cross to the words on its left. Those on its right stand where the template has them.</summary>
    [Stored] public float LeftDistance = 84;

    /// <summary>Distance from the centre in canvas units within which the marker follows its target.</summary>
    [Stored] public Vector2 Reach = new(800, 440);

    UnitManager? victim;
    int victimHashCode;
    Vector3? victimPosition;
    float damageSum;
    float hitTime = float.NegativeInfinity;
    int lastAttacker;
    float arrowTime = float.NegativeInfinity;
    float rightDistance;

    protected override void OnCreated() => rightDistance = Words.AnchoredPosition.X;

    protected override void OnEnabled() => Messenger<Dictionary<byte, object?>>.AddListener(MessengerName.MSG_UnitDecreaseHP, OnHit);

    protected override void OnDisabled() => Messenger<Dictionary<byte, object?>>.RemoveListener(MessengerName.MSG_UnitDecreaseHP, OnHit);

    protected override void OnLateUpdate()
    {
        var age = Time.Now - hitTime;
        Marker.Alpha = (ShowSeconds - age) / FadeSeconds;
        if (age >= ShowSeconds) return;
        if (victim.Exists() && victim.IsAlive) victimPosition = victim.ViewRoot().Position;

        // A missile may hit while the player looks elsewhere: then the marker stands in the middle.
        var place = (victimPosition is { } point ? RectTransform.Of(this).PlaceOf(point) : null) ?? Vector2.Zero;
        Marker.Transform.LocalPosition = new Vector3(place == Vector2.Clamp(place, -Reach, Reach) ? place : Vector2.Zero, 0);
        Cross.LocalScale = new Vector3(float.Lerp(PopScale, 1, Mathx.Clamp01(age / PopSeconds)));
    }

    void OnHit(Dictionary<byte, object?> hit)
    {
        var (target, attacker) = (hit.GetInt(CloudMsgKey.HashCode), hit.GetInt(CloudMsgKey.AttackerHashCode));
        if (target == attacker || hit.GetEnum(CloudMsgKey.DamageSource, DamageSource.Unknown) == DamageSource.Terrain) return;
        if (HashCodeMgr.IsPlayer(attacker)) MarkHit(target, hit);
        else if (HashCodeMgr.IsPlayer(target)) PointAt(attacker);
    }

    void MarkHit(int target, Dictionary<byte, object?> hit)
    {
        var isFirst = target != victimHashCode || Time.Now - hitTime >= ShowSeconds;
        if (isFirst) (damageSum, victimPosition) = (0, null);
        victim = BattleContext.GetUnit(target);
        victimHashCode = target;
        hitTime = Time.Now;

        // A unit that this hit has destroyed is no longer registered.
        if (hit.TryGetValue(CloudMsgKey.Position, out var value) && value is Vector3 position) victimPosition = position;
        damageSum += hit.GetFloat(CloudMsgKey.Damage) - hit.GetFloat(CloudMsgKey.DamageReduce);
        Damage.text = Figures.Of(-(int)MathF.Ceiling(Math.Clamp(damageSum, 0, 999)));
        if (isFirst) Words.AnchoredPosition = new Vector2(IsLeftOfSight() ? -LeftDistance : rightDistance, 0);
    }

    /// <summary>True if the gun sight is to the right of the unit that was hit, as it is when the nose leads that.</summary>
    bool IsLeftOfSight()
    {
        var area = RectTransform.Of(this);
        var place = (victim.OrNull()?.ViewRoot().Position ?? victimPosition) is { } point ? area.PlaceOf(point) : null;
        var plane = BattleContext.PlayerUnitManager.OrNull()?.ViewModel();
        var sight = plane.Exists() ? area.PlaceOf(plane.Position + plane.Forward * SightDistance) : null;
        return place?.X < sight?.X;
    }

    void PointAt(int attacker)
    {
        if (!HitArrowMgr.Exist || attacker == lastAttacker && Time.Now - arrowTime < ArrowInterval) return;
        (lastAttacker, arrowTime) = (attacker, Time.Now);
        HitArrowMgr.Inst.ShowHitArrow(attacker);
    }
}
