namespace Zarn;

/// <summary>The sign of a place in the battle, which is hidden while it would cover something more important. Its object needs a <see cref="CanvasGroup"/>.</summary>
public class KeepsClear : TakesRoom
{
    /// <summary>The kinds that it must not cover.</summary>
    [Stored] public HudKind Of = HudKind.Message | HudKind.Panel | HudKind.Target;

    CanvasGroup group;

    public KeepsClear() => Kind = HudKind.Sign;

    protected override void OnCreated() => group = GetComponent<CanvasGroup>()!;

    protected override void OnLateUpdate()
    {
        if (TargetRectMgr.Inst.OrNull() is { } markers) group.Alpha = markers.Room.Fade(group.Alpha, AreaIn(markers), Of);
    }
}
