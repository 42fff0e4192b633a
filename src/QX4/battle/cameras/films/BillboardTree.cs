namespace Zarn;

/// <summary>Turns a flat tree towards the battle's camera, around the vertical axis only.</summary>
[ExecutionOrder(StepOrder.Hud)]
[PublicApi]
public class BillboardTree : SceneBehaviour
{
    protected override void OnLateUpdate()
    {
        if (CameraManager.Exist && CameraManager.Inst.currentCamera.OrNull() is { } camera)
            Transform.LookAt(camera.Transform.Position with { Y = Transform.Position.Y });
    }
}
