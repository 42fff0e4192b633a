namespace Zarn;

public static partial class BattleContext
{
    static readonly List<MissileTrace> missileList = [];

    public static List<AIPlaneEntity> AiPlaneEntityList { get; } = [];

    public static void AddMissile(MissileTrace missile)
    {
        if (!missileList.Contains(missile)) missileList.Add(missile);
    }

    public static void RemoveMissile(MissileTrace missile) => missileList.Remove(missile);

    /// <summary>All missiles in flight. It is the live list.</summary>
    public static List<MissileTrace> GetMissileList() => missileList;

    /// <summary>Removes all missiles, for a new round.</summary>
    public static void ResetAllMissile()
    {
        for (var i = missileList.Count - 1; i >= 0; i--) // they take themselves off the list
            if (missileList[i].Exists())
                missileList[i].RoundReset();
    }

    /// <summary>Marks the units that are followed by a missile. Called every frame.</summary>
    public static void RefreshUnitMissileTraceStatus()
    {
        foreach (var unit in unitsList)
        {
            unit.IsLockedByMissile = false;
            foreach (var missile in missileList)
            {
                if (!missile.TargetUnitManager.Exists() || missile.TargetUnitManager.HashCode != unit.HashCode) continue;
                unit.IsLockedByMissile = true;
                break;
            }
        }
    }

    public static void AddAiPlaneEntity(AIPlaneEntity entity)
    {
        if (!AiPlaneEntityList.Contains(entity)) AiPlaneEntityList.Add(entity);
    }

    public static void RemoveAiPlaneEntity(AIPlaneEntity entity) => AiPlaneEntityList.Remove(entity);

    [PublicApi]
    public static AIPlaneEntity? FindAiEntity(int hashCode) =>
        AiPlaneEntityList.Find(entity => entity.PlaneAction.Exists() && entity.PlaneAction.UnitManager.HashCode == hashCode);
}
