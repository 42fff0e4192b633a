namespace Zarn;

// Battles for flags: he brings home what he has, and fetches a flag while no enemy is close.
public sealed partial class TestPilot
{
    const float FlagHeight = 15; // metres above its foot, where nothing solid is in the way
    const float EnemyIsClose = 900;

    /// <summary>The flag or base to fly to; null if fighting is better.</summary>
    static Vector3? FlagToFlyTo(PlayerPlaneAction plane, float metresToEnemy)
    {
        if (!BattleContext.HasBattleFlag) return null;
        var (camp, own) = (plane.UnitManager.Camp, BattleFlagMgr.GetBattleFlag(plane.UnitManager.Camp));
        if (BattleFlagMgr.GetEnemyBattleFlag(camp) is not { } theirs || own == null) return null;

        var goal = plane.UnitManager.CaptureFlag && own.flagStatus == BattleFlagStatus.AtTheBase ? own
            : metresToEnemy < EnemyIsClose ? null
            : own.flagStatus == BattleFlagStatus.Idle ? own
            : theirs.flagStatus != BattleFlagStatus.Moving ? theirs
            : null;
        return goal?.position + Vector3.UnitY * FlagHeight;
    }
}
