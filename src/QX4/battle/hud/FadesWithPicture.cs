namespace Zarn;

/// <summary>Fades a canvas to black and back together with the battle's picture, which it would otherwise outshine. Its object needs a <see cref="CanvasGroup"/>.</summary>
[ExecutionOrder(StepOrder.Hud)]
public class FadesWithPicture : SceneBehaviour
{
    CanvasGroup group;

    protected override void OnCreated() => group = GetComponent<CanvasGroup>()!;

    protected override void OnLateUpdate() => group.Alpha = FadeControl.Exist ? 1 - FadeControl.Inst.Darkness : 1;
}
