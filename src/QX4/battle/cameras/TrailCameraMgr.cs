namespace Zarn;

/// <summary>Lets a second camera, which draws trails, see whenever the main camera does.</summary>
public class TrailCameraMgr : SceneBehaviour
{
    [Stored] public Camera? MainCamera;
    [Stored] public Camera? TrailCamera;

    protected override void OnUpdate()
    {
        if (MainCamera.Exists() && TrailCamera.Exists()) TrailCamera.Enabled = MainCamera.Enabled;
    }
}
