namespace Zarn;

public static partial class AudioUtils
{
    /// <summary>Not built yet: the pilot's voice for a kill.</summary>
    public static void OnDestroyTargetUnit(UnitType unitType) { }

    /// <summary>Not built yet: the pilot's voice for injuring an enemy pilot.</summary>
    public static void OnHitEnemyPilot(int pilotCfgId) { }

    /// <summary>Not built yet: the voice of the injured pilot.</summary>
    public static void OnPilotInjured(int pilotCfgId) { }
}
