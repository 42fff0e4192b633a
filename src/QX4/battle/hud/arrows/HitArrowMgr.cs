namespace Zarn;

/// <summary>Shows arrows to the units that have hit the player. They come from a pool.</summary>
[ExecutionOrder(StepOrder.Hud)]
public class HitArrowMgr : MonoSingleton<HitArrowMgr>
{
    const int PreInitSize = 3;

    /// <summary>Real seconds at full opacity.</summary>
    [Stored] public float stayDuration = 1.5f;

    [Stored] public float fadeOutDuration = 0.5f;

    readonly Queue<HitArrow> availableItems = new(PreInitSize);
    readonly List<HitArrow> activeItems = [];
    HitArrow? template;

    /// <summary>Shows an arrow to an attacker. Does nothing if the attacker or the player is gone.</summary>
    public void ShowHitArrow(int attackerHashCode)
    {
        var (player, attacker) = (BattleContext.PlayerUnitManager, BattleContext.GetUnit(attackerHashCode));
        if (!player.Exists() || !attacker.Exists() || !template.Exists()) return;
        var arrow = availableItems.Count > 0 ? availableItems.Dequeue() : Engine.Instantiate(template, Transform);
        arrow.Mgr = this;
        arrow.WorldObject.SetActive(true);
        arrow.StartTween(attacker, player, stayDuration, fadeOutDuration);
        activeItems.Add(arrow);
    }

    public void RecycleItem(HitArrow arrow)
    {
        arrow.WorldObject.SetActive(false);
        availableItems.Enqueue(arrow);
    }

    protected override void Construct()
    {
        template = Loader.HitArrowLoader();
        for (var i = 0; i < PreInitSize && template.Exists(); i++) RecycleItem(Engine.Instantiate(template, Transform));
    }

    protected override void Release() { }

    protected override void OnLateUpdate()
    {
        foreach (var arrow in activeItems) arrow.Step();
        activeItems.RemoveAll(static arrow => arrow.IsDone);
    }
}
