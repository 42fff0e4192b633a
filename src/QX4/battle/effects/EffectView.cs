namespace Zarn;

/// <summary>Finds the camera that effects are shown to.</summary>
static class EffectView
{
    /// <summary>The battle's current camera, or else the scene's main camera.</summary>
    public static Camera? Camera => CameraManager.Exist && CameraManager.Inst.CurrentCamera.Exists() ? CameraManager.Inst.CurrentCamera : Camera.Main;
}
