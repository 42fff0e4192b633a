namespace Zarn;

/// <summary>
/// A panel that becomes faint while an enemy is behind it. Everything else that points into the battle keeps clear of it. Its object needs a
/// <see cref="CanvasGroup"/>.
/// </summary>
public class GivesWay : TakesRoom
{
    const float FadeSeconds = 0.2f;
    const float FaintAlpha = 0.2f;

    CanvasGroup group;

    public GivesWay() => Kind = HudKind.Panel;

    protected override void OnCreated() => group = GetComponent<CanvasGroup>()!;

    protected override void OnLateUpdate()
    {
        var isFaint = TargetRectMgr.Inst.OrNull() is { } markers && !markers.Room.IsFree(AreaIn(markers), HudKind.Enemy | HudKind.Target);
        group.Alpha = Math.Clamp(group.Alpha + (isFaint ? -1 : 1) * Time.UnscaledDelta / FadeSeconds, FaintAlpha, 1);
    }
}
