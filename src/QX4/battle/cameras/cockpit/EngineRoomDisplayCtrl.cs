namespace Zarn;

/// <summary>The cockpit's interior. While it is visible, it hides the parts of the plane that would block the view, and contains the flight HUD.</summary>
[ExecutionOrder(StepOrder.Camera)]
public partial class EngineRoomDisplayCtrl : SceneBehaviour
{
    static readonly PropertyId mainTexId = "_BaseMap";
    static readonly PropertyId emissionTexId = "_EmissionMap";

    /// <summary>The display with the plane from above.</summary>
    [Stored] public MeshRenderer? Dashboard_State;

    /// <summary>The display with the ground below the plane.</summary>
    [Stored] public MeshRenderer? Dashboard_Map;

    [Stored] public Vector3 hudRootLocalPos = new(0, 0.37f, 0.29f);

    readonly List<Renderer> oppositeRendererList = [];
    readonly List<(MeshRenderer Part, Mesh? Outside, Mesh? Inside)> meshSwaps = [];
    int currentPlaneId;
    Canvas? hudCanvas;
    ThirdControl? thirdControl;

    static EngineRoomCamCtrl? View => CameraManager.Exist ? CameraManager.Inst.engineRoomCamCtrl.OrNull() : null;

    static PlanePilotCfgData Config => CfgDataCollection.GetPlanePilotCfgData();

    /// <summary>Prepares the cockpit for a plane. Parts that the package lacks are left out.</summary>
    public void Init(PlaneMaterialLoader? matLoader, int planeId)
    {
        (currentPlaneId, maxSpeed) = (planeId, Config.PlaneSpeedDashboardMax);
        oppositeRendererList.Clear();
        meshSwaps.Clear();
        if (matLoader.Exists())
        {
            Renderer?[] inTheWay = [matLoader.CabinRenderer, .. matLoader.PilotRenderers, matLoader.GlassRenderer];
            oppositeRendererList.AddRange(inTheWay.Where(part => part.Exists())!);
            CollectReplaceRenderers(matLoader);
        }

        View.OrNull()?.SetLookdownCameraTarget(Dashboard_Map);
        InitHud();
        ShowPlaneTexture();
        VistaTools.SetLayer(WorldObject, LayerMgr.Layer_EngineRoom);
    }

    public void Show()
    {
        SetPlaneParts(isInside: true);
        WorldObject.SetActive(true);
        SyncDashboard(noLerp: true);
    }

    public void Hide()
    {
        SetPlaneParts(isInside: false);
        ReturnHud(); // an inactive HUD would miss the camera switch that brings it back
        WorldObject.SetActive(false);
    }

    /// <summary>Moves the flight HUD to the cockpit's glass.</summary>
    public void SetHud(ThirdControl thirdControl, Transform hudTrans)
    {
        if (!hudCanvas.Exists()) return;
        this.thirdControl = thirdControl;
        hudCanvas.Enabled = false;
        hudTrans.SetParent(hudCanvas.Transform, keepWorld: false);
        TransformHelper.ResetTf(hudTrans);
        hudCanvas.Enabled = true;
    }

    void ReturnHud()
    {
        thirdControl.OrNull()?.BackToCanvas();
        thirdControl = null;
    }

    void SetPlaneParts(bool isInside)
    {
        foreach (var part in oppositeRendererList)
            if (part.Exists())
                part.Enabled = !isInside;

        foreach (var (part, outside, inside) in meshSwaps)
            if (part.Exists())
                part.Mesh = isInside ? inside : outside;
    }

    /// <summary>A plane may have finer meshes for the parts that the pilot sees, in a template with the same node names.</summary>
    void CollectReplaceRenderers(PlaneMaterialLoader matLoader)
    {
        var name = Config.GetPlaneWingPrefabName(CfgDataAdapter.GetPlanePrefabName(currentPlaneId));
        if (!Assets.Has("plane_wing_" + name) || Loader.PlaneWingLoader(name).OrNull() is not { } template) return;
        var replacements = template.GetComponentsInChildren<MeshRenderer>(includeInactive: true).Where(part => !part.Name.StartsWith("decal_", StringComparison.Ordinal));
        meshSwaps.AddRange(matLoader.Renderers.Join(replacements, part => part.Name, fine => fine.Name, (part, fine) => (part, part.Mesh, fine.Mesh)));
    }

    void InitHud()
    {
        if (Loader.GameEctPrefabLoader("EngineRoomHud").OrNull() is not { } template) return;
        var hud = Engine.Instantiate(template, Transform);
        hud.Transform.LocalPosition = hudRootLocalPos;
        hudCanvas = hud.GetComponentInChildren<Canvas>(includeInactive: true)!;
        (hudCanvas.Enabled, hudCanvas.Camera) = (false, View.OrNull()?.engineCamera);
    }

    void ShowPlaneTexture()
    {
        if (!Dashboard_State.Exists() || Dashboard_State.Material.OrNull() is not { } screen) return;
        var name = Config.GetPlaneWingPrefabName(CfgDataCollection.GetPlaneMiscCfgData().GetPlanePrefabName(currentPlaneId));
        if (Loader.PlaneDashboardTextureLoader("PlaneState_" + name).OrNull() is not { } picture) return;
        screen.SetTexture(mainTexId, picture);
        screen.SetTexture(emissionTexId, picture);
    }
}
