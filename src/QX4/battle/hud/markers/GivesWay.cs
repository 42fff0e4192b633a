namespace Zarn;

/// <summary>A HUD panel that becomes more transparent while it covers an enemy's marker.</summary>
[ExecutionOrder(StepOrder.Hud)]
public class GivesWay : SceneBehaviour
{
    const float FadeSeconds = 0.2f;
    const float FaintAlpha = 0.2f;

    [Stored] public CanvasGroup Group;

    Canvas canvas;

    protected override void OnCreated() => canvas = WorldObject.GetComponentInParent<Canvas>()!;

    protected override void OnLateUpdate()
    {
        var isFaint = TargetRectMgr.Inst.OrNull()?.HasEnemyUnder((RectTransform)Transform, canvas.Camera) == true;
        Group.Alpha = Math.Clamp(Group.Alpha + (isFaint ? -1 : 1) * Time.UnscaledDelta / FadeSeconds, FaintAlpha, 1);
    }
}
