namespace Zarn;

/// <summary>Loads the city's buildings, with less detail at lower quality levels.</summary>
public class DubaiQualityController : SceneBehaviour
{
    /// <summary>The traffic on the motorways, which isn't shown at low quality.</summary>
    [Stored] public WorldObject? Road;

    /// <summary>Columns and lamps, which are shown only at high quality.</summary>
    [Stored] public WorldObject? Zhuzi;

    /// <summary>The screen heights at which the first two levels of detail end, by <see cref="QualityLevel"/>.</summary>
    [Stored] public List<ScreenRelativeTransitionHeights> LodParams = [new[] { 0.08f, 0.01f }, new[] { 0.1f, 0.03f }, new[] { 0.12f, 0.05f }];

    /// <summary>The render resolution as a share of the screen's, by <see cref="QualityLevel"/>.</summary>
    [Stored] public List<float> ResolutionParams = [1, 0.9f, 0.75f];

    float lastScale;

    /// <summary>The direct children of <see cref="building"/>.</summary>
    public WorldObject[] BuildingParents { get; private set; } = [];

    public WorldObject? building { get; private set; }

    /// <summary>Sets where the first two levels of detail end, for all groups that have as many.</summary>
    public static void SetLod(float[] screenRelativeTransitionHeights)
    {
        foreach (var group in WorldObject.FindComponents<LodGroup>())
        {
            if (group.Levels.Count < 2) continue;
            for (var i = 0; i < 2; i++) group.Levels[i].Height = screenRelativeTransitionHeights[i];
            group.FitSize();
        }
    }

    protected override void OnCreated()
    {
        if (BattleContext.TerrainName is not (TerrainName.Dubai or TerrainName.Dubai1 or TerrainName.Dubai2)) return;
        if (Loader.PrefabLoader($"{BattleContext.TerrainName}Building").OrNull() is not { } template) return;
        building = Engine.Instantiate(template);
        BuildingParents = GroupingScene.ChildrenOf(building);
    }

    protected override void OnStart()
    {
        lastScale = Screen.RenderScale;
        var level = (int)QualityController.QualityLevel;
        if (!Enum.IsDefined(QualityController.QualityLevel)) return; // scripts may set any number
        WorldObject.FindComponent<AppSettings>().OrNull()?.SetResolution(ResolutionParams[level]);
        SetLod(LodParams[level]);
        if (QualityController.QualityLevel != QualityLevel.High) Zhuzi.OrNull()?.SetActive(false);
        if (QualityController.QualityLevel == QualityLevel.Low) Road.OrNull()?.SetActive(false);
    }

    /// <summary>Restores the normal render resolution, because other maps are less demanding.</summary>
    protected override void OnDestroyed()
    {
        if (lastScale > 0) Screen.RenderScale = lastScale;
    }
}
