/*
 * Moves a plane's control surfaces now and then while the simulation is open.
 * OpenFlyAnimSimulation collects the rudders, and each update then runs Simulate, which plans a
 * time, picks a random direction when it comes and zeroes the acceleration after sustainTime. The
 * rudders share that one acceleration.
 */
namespace Zarn;

public abstract partial class PlanePrefabHierarchyKeeper
{
    /// <summary>Enables the movements of planes in the hangar.</summary>
    public static bool CanFlyAnim;

    // Seconds between two movements, and of one.
    [Stored] public float minInterval = 15;
    [Stored] public float maxInterval = 20;
    [Stored] public float sustainTime = 1;
    [Stored] public float simulateStrength = 1;

    List<RudderAnimation> rudderAnimations = [];
    bool isSimulating;
    Vector2 simulateAcceleration;
    double nextSimulateTime; // real time; 0 while none is planned
    double endAnimTime;

    /// <summary>Starts occasional movements of a parked plane's control surfaces.</summary>
    public void OpenFlyAnimSimulation() => (isSimulating, rudderAnimations) = (true, WorldObject.GetComponentsInChildren<RudderAnimation>());

    [PublicApi]
    public void CloseFlyAnimSimulation()
    {
        isSimulating = false;
        StopFlyAnimSimulate();
    }

    /// <summary>
    /// Leaves the plan untouched: while the simulation is open, later updates drive the rudders
    /// again.
    /// </summary>
    public void StopFlyAnimSimulate() => rudderAnimations.ForEach(rudder => rudder.StopFlyTween());

    /// <summary>Schedules the next movement.</summary>
    [PublicApi]
    public void StartFlyAnimSimulate()
    {
        // Zero makes a later update draw a new delay; it doesn't start a movement at once.
        if (isSimulating) nextSimulateTime = 0;
    }

    protected override void OnUpdate()
    {
        if (isSimulating && rudderAnimations.Count > 0) Simulate();
    }

    void Simulate()
    {
        var now = Time.RealSinceStartup;
        if (nextSimulateTime < 1)
        {
            if (!SceneHelper.IsLoadingSceneExist()) nextSimulateTime = now + Rng.Range(minInterval, maxInterval);
            return;
        }

        if (now > nextSimulateTime)
        {
            // The planned time stays in the past, so the movement starts in the first update after
            // the flag is set.
            if (!CanFlyAnim) return;
            UnitsAudioHelper.PlayClip("MainPlaneRudder", Transform.Position);
            var kind = Rng.Range(0, 4); // right, left, up or down
            // With strength 1 and no acceleration left, kind 1 gives (-1, -1) here, which the next
            // line cuts to (-1, 0).
            var moved = (simulateAcceleration + new Vector2(simulateStrength)) * (kind % 2 == 0 ? 1 : -1);
            simulateAcceleration = kind <= 1 ? moved with { Y = 0 } : moved with { X = 0 };
            var interval = Rng.Range(minInterval, maxInterval);
            // Lowers the field itself if needed, so that a movement never ends later than the next
            // one is due.
            sustainTime = MathF.Min(sustainTime, interval);
            (nextSimulateTime, endAnimTime) = (now + interval, now + sustainTime);
        }
        else if (now > endAnimTime)
        {
            simulateAcceleration = default;
        }

        foreach (var rudder in rudderAnimations) rudder.SimulateFlyTween(simulateAcceleration, speedDown: false);
    }

    [ResetState]
    static void Reset() => CanFlyAnim = false;
}
