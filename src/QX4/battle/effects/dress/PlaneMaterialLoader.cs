using Zarn.QX4;

namespace Zarn;

/// <summary>Applies coat, canopy, pilot and badges to a plane's model. It belongs above the model's parts, which it finds by name.</summary>
public partial class PlaneMaterialLoader : SceneBehaviour
{
    const string ClearCoatKeyword = "_CLEARCOAT";

    readonly MeshRenderer?[] pilotRenderers = new MeshRenderer?[2];

    /// <summary>The renderers with the coat, including badges.</summary>
    public List<MeshRenderer> Renderers { get; } = [];

    public MeshRenderer?[] PilotRenderers => pilotRenderers;

    public MeshRenderer? GlassRenderer { get; private set; }

    public MeshRenderer? CabinRenderer { get; private set; }

    /// <summary>The renderer of the landing gear.</summary>
    public MeshRenderer? LZRenderer { get; private set; }

    /// <summary>The renderer of the landing gear's doors, which are closed in flight.</summary>
    public MeshRenderer? DBRenderer { get; private set; }

    /// <summary>The renderer of the glow inside the nozzles.</summary>
    public MeshRenderer? JLRenderer { get; private set; }

    /// <summary>The root of the whole model, which also contains what is not part of the skin.</summary>
    WorldObject Plane => (Transform.Parent.OrNull() ?? Transform).WorldObject;

    /// <param name="matName">The name of the coat's material.</param>
    /// <param name="combineMesh">True makes one mesh of the body, for places where many planes stand. The rudders then no longer move.</param>
    public void Load(string matName, string? badgeJson, bool highQualityTexture, bool inHangar, bool showPilot, bool combineMesh)
    {
        LoadBadge(badgeJson);
        var isFine = highQualityTexture && HighQualityPackageDownloader.Exist && HighQualityPackageDownloader.Inst.HasHighQualityPackage;
        if (JLRenderer.Exists())
        {
            JLRenderer.SharedMaterial = Loader.PlaneMaterialLoader(CfgDataAdapter.GetPlaneJLRenderName(matName), isFine);
            JLRenderer.Enabled = BattleContext.InBattle ? BattleContext.GameMode != GameMode.CareerR : !inHangar;
        }

        if (Renderers.Count > 0)
        {
            var coat = Loader.PlaneMaterialLoader(matName, isFine);
            if (!coat.Exists())
            {
                Log.Error($"{matName} not exit", this);
                return;
            }

            Paint(coat);
            if (combineMesh)
            {
                Simplify(coat, inHangar);
                return;
            }
        }

        if (Level4.Exist) ClearCoat();
        ControlPilot(showPilot);
    }

    public void LoadGlass(string matName, bool inHangar)
    {
        if (GlassRenderer.Exists()) GlassRenderer.SharedMaterial = Loader.GlassMaterialLoader(matName, inHangar);
    }

    /// <summary>Shows or hides the pilot. In battle the pilot is always visible, and this applies to the one in the second seat.</summary>
    public void ControlPilot(bool showPilot)
    {
        var inBattle = BattleContext.InBattle;
        if (pilotRenderers[0].Exists()) pilotRenderers[0]!.Enabled = inBattle || showPilot;
        if (pilotRenderers[1].Exists()) pilotRenderers[1]!.Enabled = inBattle && showPilot;
    }

    /// <summary>Removes the clear coat of this plane only; others with the same coat keep it.</summary>
    public void ClearCoat()
    {
        foreach (var renderer in Renderers)
            if (renderer.Exists() && renderer.SharedMaterial.OrNull()?.IsKeywordOn(ClearCoatKeyword) == true)
                renderer.Material!.SetKeyword(ClearCoatKeyword, false);
    }

    /// <summary>Shows or hides the plane's shadow on the landscape. A shadow on flat ground always stays.</summary>
    public void SetAIRenderer(bool watching)
    {
        var shadow = Plane.GetComponent<GroundShadow>();
        if (shadow.Exists())
            shadow.Enabled = watching || !shadow.FollowsLandscape;
        else if (watching)
            Plane.AddComponent<GroundShadow>().FollowsLandscape = true;
    }

    [PublicApi]
    public void DisableAllRenderers() => Disable(Renderers);

    [PublicApi]
    public void RemoveMat()
    {
        foreach (var renderer in Renderers) renderer.SharedMaterial = null;
        if (GlassRenderer.Exists()) GlassRenderer.SharedMaterial = null;
    }

    protected override void OnCreated() => SetRenderers();

    static void Disable(List<MeshRenderer> renderers)
    {
        foreach (var renderer in renderers)
            if (renderer.Exists())
                renderer.Enabled = false;
    }

    void SetRenderers()
    {
        foreach (var part in WorldObject.GetComponentsInChildren<MeshRenderer>()) Sort(part, part.Name);
        foreach (var part in Plane.GetComponentsInChildren<MeshRenderer>())
        {
            if (part.Name == "DB")
                DBRenderer = part;
            else if (part.Name.Equals("LZ", StringComparison.OrdinalIgnoreCase))
                LZRenderer = part;
            else if (IsBadge(part.Name))
                BadgeRenderers.Add(part);
        }

        if (DBRenderer.Exists() && !Renderers.Contains(DBRenderer)) Renderers.Add(DBRenderer);
        foreach (var badge in BadgeRenderers) badge.SharedMaterial = BadgeShader.MakeMaterial();
    }

    void Sort(MeshRenderer part, string name)
    {
        if (name.EndsWith("_HUD", StringComparison.Ordinal)) return;
        if (name.EndsWith("Pilot", StringComparison.Ordinal))
            pilotRenderers[0] = part;
        else if (name.EndsWith("Pilot2", StringComparison.Ordinal))
            pilotRenderers[1] = part;
        else if (name.EndsWith("_Cabin", StringComparison.Ordinal))
            CabinRenderer = part;
        else if (name.EndsWith("_Glass", StringComparison.Ordinal))
            GlassRenderer = part;
        else if (name == "JL")
            JLRenderer = part;
        else
            Renderers.Add(part);
    }

    void Paint(Material coat)
    {
        foreach (var renderer in Renderers)
            if (renderer.Exists() && !IsBadge(renderer.Name))
                renderer.SharedMaterial = coat;

        var far = Plane.GetComponent<FarModel>().OrNull()?.Copy;
        if (far.Exists()) Coats.Wear(far, coat);
    }
}
