namespace Zarn;

/// <summary>Enables a second camera, which draws trails, together with the main camera.</summary>
[PublicApi]
public class TrailCameraMgr : SceneBehaviour
{
    [Stored] public Camera? MainCamera;
    [Stored] public Camera? TrailCamera;

    protected override void OnUpdate()
    {
        if (MainCamera.Exists() && TrailCamera.Exists()) TrailCamera.Enabled = MainCamera.Enabled;
    }
}
