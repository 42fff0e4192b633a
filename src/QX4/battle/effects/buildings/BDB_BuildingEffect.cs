using System.Collections;

namespace Zarn;

/// <summary>The destruction of a building in the terrain scene: explosions run through it while it sinks into the ground. A revival restores it.</summary>
public class BDB_BuildingEffect : SceneBehaviour, IBuildingEffect
{
    const int Explosions = 5;
    const float Spread = 50; // metres around a point so high above the ground
    const float SecondsBetweenExplosions = 1;
    const float SinkingDelay = 2;
    const float SinkingSpeed = 20;
    const float Depth = 200;

    Vector3 initPosition;
    bool isInit;
    LookRandom random = new(1);

    /// <summary>Stores the building's original position.</summary>
    public void Init() => (initPosition, isInit) = (Transform.Position, true);

    public void OnBuildUnit()
    {
        if (!isInit) return;
        StopRoutines();
        Transform.Position = initPosition;
    }

    public void OnDestroyUnit()
    {
        StartRoutine(Explode());
        StartRoutine(Sink());
    }

    public void OnAttackUnit(float hpPercent) { }

    protected override void OnStart() => Init();

    IEnumerator Explode()
    {
        yield return new WaitSeconds(0.2f);
        for (var i = 0; i < Explosions; i++)
        {
            ExplosionManager.GroundUnitExplosion(initPosition + Vector3.UnitY * Spread + random.Direction * (Spread * MathF.Cbrt(random.Value)));
            yield return new WaitSeconds(SecondsBetweenExplosions);
        }
    }

    IEnumerator Sink()
    {
        yield return new WaitSeconds(SinkingDelay);
        var bottom = Transform.Position.Y - Depth;
        while (Transform.Position.Y > bottom)
        {
            yield return null;
            Transform.Position -= Vector3.UnitY * (SinkingSpeed * Time.Delta);
        }
    }
}
