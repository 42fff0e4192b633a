namespace Zarn;

/// <summary>
/// Draws thousands of buildings without an object for each. Every cell of the map is one mesh, with a level of detail that depends on its distance.
/// </summary>
public class DrawMassBuilding : SceneBehaviour
{
    public const int MaxVisibleCount = 5000;

    /// <summary>Number of cells along the map's side for each subdivision.</summary>
    public static readonly int[] LodOfNode = [64, 32, 16, 8, 4, 2, 1];

    [Stored] public MaterialMeshMap? Map;

    /// <summary>The map's size along x and z in metres, centred on the world's origin.</summary>
    [Stored] public Vector2 MapSize = new(50_000);

    /// <summary>The camera for which visibility is computed. It follows the player's current camera.</summary>
    [Stored] public Camera? CurrentCamera;

    // Metres up to which the first two levels of detail reach.
    [Stored] public int LOD0Distance = 800;
    [Stored] public int LOD1Distance = 2400;

    readonly NodeInfo[] visibleNodes = new NodeInfo[MaxVisibleCount];
    readonly byte[] visibleNodeArray = new byte[64 * 64]; // 0 for cells out of sight, else 1, 2 or 4 by level
    int visibleCount;
    MeshListRenderer picture = null!;

    public bool IsVisible(int nodeId) => visibleNodeArray[nodeId] != 0;

    /// <summary>Determines the visible cells and their levels of detail, with the given subdivision from <see cref="LodOfNode"/>.</summary>
    public void Dispatch(Camera cam, int lod)
    {
        Array.Clear(visibleNodeArray);
        AddView(cam, lod);
    }

    void AddView(Camera cam, int lod)
    {
        var frustum = new Frustum(cam.WorldToCamera * cam.Projection);
        visibleCount = VisibleCells.Find(LodOfNode[lod], MapSize, frustum, cam.Transform.Position, LOD0Distance, LOD1Distance, visibleNodes);
        foreach (var (nodeId, level) in visibleNodes.AsSpan(0, Math.Min(visibleCount, MaxVisibleCount)))
            if (!IsVisible(nodeId) || visibleNodeArray[nodeId] > 1 << level)
                visibleNodeArray[nodeId] = (byte)(1 << level);
    }

    protected override void OnStart()
    {
        picture = new WorldObject("Picture", Transform).AddComponent<MeshListRenderer>();
        if (!Map.Exists()) return;
        picture.Prepare(
            from cell in Map.GroupMaterialMeshes
            from part in cell.MaterialMeshes
            from mesh in (Mesh[])[part.Mesh, part.Lod1, part.Lod2]
            select (mesh, part.Material));
    }

    protected override void OnLateUpdate()
    {
        picture.Clear();
        if (!CurrentCamera.Exists() || !Map.Exists()) return;
        if (CameraManager.Exist && CameraManager.Inst.CurrentCamera.OrNull() is { } camera) CurrentCamera.Transform.SetPose(camera.Transform.Position, camera.Transform.Rotation);
        Dispatch(CurrentCamera, 0);
        if (HUDCameraManager.Exist && HUDCameraManager.Inst.WorldObject.ActiveInScene) AddView(HUDCameraManager.Inst.hudCamera, 0);
        foreach (var cell in Map.GroupMaterialMeshes)
        {
            var level = visibleNodeArray[cell.Index];
            if (level == 0) continue;
            foreach (var part in cell.MaterialMeshes) picture.Show(level switch { 1 => part.Mesh, 2 => part.Lod1, _ => part.Lod2 }, part.Material);
        }
    }
}
