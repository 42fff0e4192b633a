/*
 * Scans all units for the smallest squared distance, leaving out the plane itself, units of camps
 * that are not hostile and those that WillAttack rejects. If none remains, AttackTarget becomes
 * null, so code that reads it must expect that.
 */
namespace Zarn;

/// <summary>Selects the nearest enemy as the target every frame.</summary>
public class TargetNullState : IState
{
    public static Transform? GetTarget(Vector3 position, UnitManager self)
    {
        var (nearest, nearestSqrDis) = ((Transform?)null, float.MaxValue);
        foreach (var unit in BattleContext.GetAllUnits())
        {
            if (unit == self || !BattleContext.IsEnemyCampCur(self.Camp, unit.Camp) || !BattleContext.WillAttack(self, unit)) continue;
            var sqrDis = Vector3.DistanceSquared(position, unit.Transform.Position);
            if (sqrDis < nearestSqrDis) (nearest, nearestSqrDis) = (unit.Transform, sqrDis);
        }

        return nearest;
    }

    public bool AIExecute(AIEntity entity)
    {
        entity.AttackTarget = GetTarget(entity.AITrans.Position, entity.Unit);
        return false;
    }
}
