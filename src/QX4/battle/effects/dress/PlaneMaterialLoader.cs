using Zarn.QX4;

namespace Zarn;

/// <summary>Paints a plane's model: coat, canopy, pilot and badges. It sits above the parts and knows them by their names.</summary>
public partial class PlaneMaterialLoader : SceneBehaviour
{
    readonly MeshRenderer?[] _pilotRenderers = new MeshRenderer?[2];

    /// <summary>All that wears the coat.</summary>
    public List<MeshRenderer> Renderers { get; } = [];

    public MeshRenderer?[] PilotRenderers => _pilotRenderers;

    public MeshRenderer? GlassRenderer { get; private set; }

    public MeshRenderer? CabinRenderer { get; private set; }

    /// <summary>The glow inside the nozzles.</summary>
    public MeshRenderer? JLRenderer { get; private set; }

    /// <param name="matName">The coat.</param>
    /// <param name="combineMesh">Asked for where many planes stand; the parts stay apart all the same, and far planes have a simpler model of their own.</param>
    public void Load(string matName, string? badgeJson, bool highQualityTexture, bool inHangar, bool showPilot, bool combineMesh)
    {
        LoadBadge(badgeJson);
        var isFine = highQualityTexture && HighQualityPackageDownloader.Exist && HighQualityPackageDownloader.Inst.HasHighQualityPackage;
        if (JLRenderer.Exists())
        {
            JLRenderer.SharedMaterial = Loader.PlaneMaterialLoader(CfgDataAdapter.GetPlaneJLRenderName(matName), isFine);
            JLRenderer.Enabled = BattleContext.InBattle ? BattleContext.GameMode != GameMode.CareerR : !inHangar;
        }

        var coat = Loader.PlaneMaterialLoader(matName, isFine);
        if (!coat.Exists())
        {
            Log.Error($"{matName} not exit", this);
            return;
        }

        Coats.Wear(Transform.Parent!.WorldObject, coat); // the landing gear and the model for far away too
        ControlPilot(showPilot);
    }

    public void LoadGlass(string matName, bool inHangar)
    {
        if (GlassRenderer.Exists()) GlassRenderer.SharedMaterial = Loader.GlassMaterialLoader(matName, inHangar);
    }

    /// <summary>In battle the pilot is always there, and this shows the one in the second seat.</summary>
    public void ControlPilot(bool showPilot)
    {
        var inBattle = BattleContext.InBattle;
        if (_pilotRenderers[0].Exists()) _pilotRenderers[0]!.Enabled = inBattle || showPilot;
        if (_pilotRenderers[1].Exists()) _pilotRenderers[1]!.Enabled = inBattle && showPilot;
    }

    /// <summary>Is told which planes need shadows; in the air none has any.</summary>
    public void SetAIRenderer(bool watching) { }

    public void DisableAllRenderers()
    {
        foreach (var renderer in Renderers)
            if (renderer.Exists())
                renderer.Enabled = false;
    }

    public void RemoveMat()
    {
        foreach (var renderer in Renderers) renderer.SharedMaterial = null;
        if (GlassRenderer.Exists()) GlassRenderer.SharedMaterial = null;
    }

    protected override void OnCreated()
    {
        foreach (var part in WorldObject.GetComponentsInChildren<MeshRenderer>())
            Sort(part, part.Name);

        foreach (var part in (Transform.Parent.OrNull() ?? Transform).WorldObject.GetComponentsInChildren<MeshRenderer>())
            if (part.Name.StartsWith(BadgePrefix, StringComparison.Ordinal))
                BadgeRenderers.Add(part);
    }

    void Sort(MeshRenderer part, string name)
    {
        if (name.EndsWith("_HUD", StringComparison.Ordinal) || name.StartsWith(BadgePrefix, StringComparison.Ordinal)) return;
        if (name.EndsWith("Pilot", StringComparison.Ordinal))
            _pilotRenderers[0] = part;
        else if (name.EndsWith("Pilot2", StringComparison.Ordinal))
            _pilotRenderers[1] = part;
        else if (name.EndsWith("_Cabin", StringComparison.Ordinal))
            CabinRenderer = part;
        else if (name.EndsWith("_Glass", StringComparison.Ordinal))
            GlassRenderer = part;
        else if (name == "JL")
            JLRenderer = part;
        else
            Renderers.Add(part);
    }
}
