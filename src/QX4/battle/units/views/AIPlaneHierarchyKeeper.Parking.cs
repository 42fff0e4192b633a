/*
 * Compares the plane's position with that of the previous update and switches effects only when
 * the outcome changes. During SetUp, SetUpWheel records the gear's height and folds or hides it,
 * StartEngines sets the first reference position, and InitAutoLandCondition loads the terrain's
 * landing points. After that, CheckIfAutoLand runs on each update: speed decides the flames, while
 * CanAutoLand decides shadow, trails and gear.
 */
using Zarn.QX4;

namespace Zarn;

/// <summary>Landing and parking of other players in a room's free flight. Landing gear, flames, trails and shadow depend on their position and speed.</summary>
public partial class AIPlaneHierarchyKeeper
{
    const float StandingSpeed = 1; // metres a second

    List<Vector3>? autoLandPoints;
    Vector3 prePos;
    float wheelOriginY;
    float stopEulerX; // the model's pitch on its wheels
    bool preCanLand;
    bool preShowShadow;
    bool isStop;

    static bool CanPark => BattleContext.GameMode == GameMode.NEXO_FREE_FLIGHT;

    public void InitAutoLandCondition() => autoLandPoints = CfgDataCollection.GetPlanePilotCfgData().GetAutoLandPointList(BattleContext.TerrainName);

    public void CheckIfAutoLand()
    {
        if (!CanPark || !Model.Exists()) return;
        var position = Model.Position;
        // The limit scales with the frame's length: in a frame of 0.02 s, a plane that moved at
        // most 0.02 m stands.
        var stands = Vector3.Distance(position, prePos) <= StandingSpeed * Time.Delta;
        if (stands != isStop) DisplayCurrentPlaneEngineFlame(!stands);
        (prePos, isStop) = (position, stands);

        // The flames are already handled here, so they work on terrains without landing points
        // too.
        if (autoLandPoints == null || !Wheel.Exists()) return;
        var canLand = CfgDataCollection.GetPlanePilotCfgData().CanAutoLand(position, autoLandPoints);
        SetShadowCast(canLand);
        if (canLand == preCanLand) return;
        preCanLand = canLand;
        DisplayTrail(!canLand);
        if (canLand)
            ExpandWheel();
        else
            FoldWheel();
    }

    public void SetShadowCast(bool show)
    {
        if (show != preShowShadow) PrefabHierarchyKeeper.OrNull()?.PlaneMaterialLoader.OrNull()?.SetAIRenderer(show);
        preShowShadow = show;
    }

    public void ExpandWheel()
    {
        if (!Wheel.Exists()) return;
        ShowWheel(true);
        LandingGear.Expand(Wheel, wheelOriginY);
        TiltModel(Model!.LocalEuler with { X = stopEulerX });
    }

    public void FoldWheel()
    {
        if (!Wheel.Exists()) return;
        LandingGear.Fold(Wheel, wheelOriginY, PlaneId, () => ShowWheel(false));
        TiltModel(default);
    }

    public void FoldWheelInstantly()
    {
        if (Wheel.Exists()) LandingGear.FoldInstantly(Wheel, wheelOriginY, PlaneId);
        ShowWheel(false);
    }

    void SetUpWheel()
    {
        // Must be read before folding moves the wheel, or the gear would later extend only to its
        // folded height.
        wheelOriginY = Wheel.Exists() ? Wheel.LocalPosition.Y : 0;
        if (CanPark)
            FoldWheelInstantly();
        else
            ShowWheel(false);
    }

    void StartEngines()
    {
        (prePos, isStop) = (Model!.Position, false);
        DisplayCurrentPlaneEngineFlame(true);
    }

    void TiltModel(Vector3 angles)
    {
        // Ends a tilt that is still under way, so that expanding and folding don't turn the model
        // against each other.
        Tweens.Kill(Model!);
        Model!.TweenLocalRotation(Mathx.Euler(angles), CfgDataCollection.GetAnimationCfgData().WheelTweenTime);
    }
}
