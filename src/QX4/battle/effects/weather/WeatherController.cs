namespace Zarn;

/// <summary>Draws rain or snow with a separate camera that copies only the rotation of the battle's camera.</summary>
[ExecutionOrder(StepOrder.Camera + 50)]
public class WeatherController : SceneBehaviour
{
    [Stored] public Camera WeatherCamera;
    [Stored] public WorldObject[] cameraEffectPrefabList = [];

    protected override void OnCreated()
    {
        foreach (var template in cameraEffectPrefabList)
            Engine.Instantiate(template, WeatherCamera.Transform, keepWorld: true).Layer = WeatherCamera.WorldObject.Layer;
    }

    protected override void OnLateUpdate()
    {
        WeatherCamera.Enabled = !(FadeControl.Exist && FadeControl.Inst.IsBlocking);
        if (CameraManager.Exist && CameraManager.Inst.CurrentCamera.OrNull() is { } camera) Transform.Rotation = camera.Transform.Rotation;
    }
}
