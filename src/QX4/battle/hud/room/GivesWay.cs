namespace Zarn;

/// <summary>
/// A panel that becomes faint while an enemy or the player's own aim is on it. Everything else that points into the battle keeps clear of it. Its object needs a
/// <see cref="CanvasGroup"/>.
/// </summary>
public class GivesWay : TakesRoom
{
    const float FadeSeconds = 0.2f;
    const float FaintAlpha = 0.2f;
    const float Margin = 24; // canvas units at which it begins to fade, so that it is faint when the enemy is there

    CanvasGroup group;

    public GivesWay() => Kind = HudKind.Panel;

    protected override void OnCreated() => group = GetComponent<CanvasGroup>()!;

    protected override void OnLateUpdate()
    {
        var isFaint = TargetRectMgr.Inst.OrNull() is { } markers && !markers.Room.IsFree(AreaIn(markers), HudKind.Enemy | HudKind.Target | HudKind.Aim, Margin);
        group.Alpha = Math.Clamp(group.Alpha + (isFaint ? -1 : 1) * Time.UnscaledDelta / FadeSeconds, FaintAlpha, 1);
    }
}
