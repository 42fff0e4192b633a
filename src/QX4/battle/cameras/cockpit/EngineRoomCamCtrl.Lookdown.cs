namespace Zarn;

/// <summary>The cockpit's map, drawn by a camera high above the plane.</summary>
public partial class EngineRoomCamCtrl
{
    const float LookdownHeight = 3000;
    const float MetresPerPixel = 10; // of the camera's size

    static readonly PropertyId mainTexId = "_BaseMap";
    static readonly int lookdownCullingMask = Layers.Mask("Terrain", "Water", "Building");

    Camera? lookdownCam;
    RenderTexture? lookdownRT;
    MeshRenderer? lookdownMap;

    bool hasLookdownDisplay => lookdownMap.Exists();

    /// <param name="sr">The display that shows the map from now on. Null if the cockpit has none.</param>
    public void SetLookdownCameraTarget(MeshRenderer? sr)
    {
        lookdownMap = sr;
        SetCameraAspect();
    }

    void InitLookdownCamera()
    {
        if (lookdownCam.Exists()) return;
        lookdownCam = CreateLookdownCamera();
        SetCameraAspect();
    }

    static Camera CreateLookdownCamera()
    {
        var camera = new WorldObject("LookdownCamera").AddComponent<Camera>();
        if (CameraManager.Inst.mainCamera.OrNull() is { } main) camera.CopyFrom(main);
        camera.Orthographic = true;
        camera.OrthographicSize = CfgDataCollection.GetPlanePilotCfgData().LookdownRange;
        camera.Aspect = 0.8f;
        camera.ClearMode = ClearMode.Color;
        camera.BackgroundColor = Color.Black;
        camera.CullingMask = lookdownCullingMask;
        (camera.Near, camera.Far) = (20, CfgDataCollection.GetTerrainCfgData().GetConfig(BattleContext.TerrainName)!.PlayerLimit.MaxY + 1000);
        (camera.Depth, camera.Enabled) = (-3, false);
        return camera;
    }

    /// <summary>Gives the picture the shape of the surface that shows it.</summary>
    void SetCameraAspect()
    {
        if (!lookdownCam.Exists() || !lookdownMap.Exists() || !lookdownMap.Mesh.Exists()) return;
        var size = lookdownMap.Mesh.Bounds.Size;
        lookdownCam.Aspect = size.X / size.Y;
        var height = lookdownCam.OrthographicSize / MetresPerPixel;
        ReleaseLookdownTexture();
        lookdownCam.Target = lookdownRT = new RenderTexture((int)(lookdownCam.Aspect * height), (int)height);
        lookdownMap.Material.OrNull()?.SetTexture(mainTexId, lookdownRT);
    }

    /// <summary>Moves the camera of the map display. The map is black while the plane is on the ground.</summary>
    void UpdateLookdownCameraPos(FlyController plane)
    {
        if (!hasLookdownDisplay || !lookdownCam.Exists()) return;
        lookdownCam.CullingMask = plane.InControlling ? lookdownCullingMask : 0;
        lookdownCam.Transform.SetPose(plane.planeTrans.Position with { Y = LookdownHeight }, Mathx.Euler(90, plane.planeTrans.Euler.Y, 0));
    }

    void ReleaseLookdownTexture()
    {
        if (lookdownRT.Exists()) Engine.Destroy(lookdownRT);
    }
}
