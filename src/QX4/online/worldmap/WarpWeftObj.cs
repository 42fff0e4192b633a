using Zarn;

namespace WorldMap;

/// <summary>A grid of lines on the map. There are two, for odd and even zoom levels, which cross-fade.</summary>
public class WarpWeftObj : SceneBehaviour
{
    const string LevelChange = "MSG_TerritoryLODChange";
    const float FloorAlpha = 0.6f;

    static readonly PropertyId rate = "_Rate", alpha = "_Alpha";
    static MapMgrInteraction? interaction;

    [Stored] public MeshRenderer? MeshRenderer;

    /// <summary>True for the grid of the odd levels.</summary>
    [Stored] public bool isOdd;

    /// <summary>True for a grid below the territories.</summary>
    [Stored] public bool isFloor;

    /// <summary>Density of the lines by level.</summary>
    [Stored] public float[] rateArr = [2.5f, 2, 1.8f, 1.8f, 1.8f];

    int curLod = -1;

    public static MapMgrInteraction? Interaction =>
        interaction.Exists() ? interaction : interaction = WorldObject.Find("WorldMap").OrNull()?.GetComponent<MapMgrInteraction>();

    /// <summary>The shader values of this grid only.</summary>
    public ShaderValues Block => Grid.Values;

    MeshRenderer Grid => MeshRenderer.Exists() ? MeshRenderer : MeshRenderer = WorldObject.GetComponent<MeshRenderer>()!;

    public void SetAlpha(float value) => Block.SetFloat(alpha, value);

    public void SetRate(float value) => Block.SetFloat(rate, value);

    /// <param name="lod">The map's level.</param>
    public void DistanceChange(int lod)
    {
        if (!Interaction.Exists()) return;
        lod = Math.Clamp(lod, 0, 3); // farther away the grid of level 3 stays
        Interaction.GetClampLev(Interaction.Distance, out var minLev, out var maxLev);
        (minLev, maxLev) = (Math.Clamp(minLev, 0, 2), Math.Clamp(maxLev, 0, 3));
        SetLod(minLev, maxLev);
        var share = Interaction.GetCurrentLevInRangeRate(lod, minLev, maxLev);
        SetAlpha((IsOwn(lod) ? 1 - share : share) * (isFloor ? FloorAlpha : 1));
    }

    protected override void OnStart()
    {
        if (!LunoEnvManager.Exist) return;
        Grid.SortingOrder = LunoEnvManager.Inst.Env.Get<int>(isFloor ? "MapUISortLayer.WarpWeftDown" : "MapUISortLayer.WarpWeftUp");
        Grid.SharedMaterial!.Queue = isFloor ? 2800 : 3000;
    }

    protected override void OnEnabled() => Messenger<int>.AddListener(LevelChange, DistanceChange);

    protected override void OnDisabled() => Messenger<int>.RemoveListener(LevelChange, DistanceChange);

    protected override void OnLateUpdate()
    {
        if (Interaction.Exists() && (Interaction.InPinch || Interaction.CameraTweenning)) DistanceChange(Interaction.CurrentFocusLevel);
    }

    bool IsOwn(int level) => level % 2 != 0 == isOdd;

    void SetLod(int minLev, int maxLev)
    {
        var level = IsOwn(maxLev) ? maxLev : minLev;
        if (level == curLod) return;
        SetRate(rateArr[level]);
        curLod = level;
    }

    [ResetState]
    static void Reset() => interaction = null;
}
