namespace Zarn;

/// <summary>A part of the HUD that becomes more transparent while it covers an enemy's marker. Its object needs a <see cref="CanvasGroup"/>.</summary>
[ExecutionOrder(StepOrder.Hud)]
public class GivesWay : SceneBehaviour
{
    const float FadeSeconds = 0.2f;
    const float FaintAlpha = 0.2f;

    CanvasGroup group;
    Canvas canvas;

    protected override void OnCreated() => (group, canvas) = (GetComponent<CanvasGroup>()!, WorldObject.GetComponentInParent<Canvas>()!);

    protected override void OnLateUpdate()
    {
        var isFaint = TargetRectMgr.Inst.OrNull()?.HasEnemyUnder((RectTransform)Transform, canvas.Camera) == true;
        group.Alpha = Math.Clamp(group.Alpha + (isFaint ? -1 : 1) * Time.UnscaledDelta / FadeSeconds, FaintAlpha, 1);
    }
}
