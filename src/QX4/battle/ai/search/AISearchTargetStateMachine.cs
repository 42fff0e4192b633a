namespace Zarn;

/// <summary>Selects a brain's target. Its only state decides when.</summary>
public class AISearchTargetStateMachine(AIPlaneEntity entity) : AIPlaneSimpleStateMachine(entity)
{
    /// <summary>Selects a random enemy by <see cref="AIPlaneEntity.CalcTargetWeight"/>. If no enemy has a weight, the target is cleared.</summary>
    public void SearchTargetByWeight()
    {
        var units = BattleContext.GetAllUnits();
        Span<float> weights = stackalloc float[units.Count];
        var total = 0f;
        for (var i = 0; i < units.Count; i++)
        {
            weights[i] = Entity.IsEnemy(units[i]) ? Entity.CalcTargetWeight(units[i]) : 0;
            total += weights[i];
        }

        var draw = Rng.Range(0, total);
        var chosen = 0;
        while (chosen < units.Count && draw >= weights[chosen]) draw -= weights[chosen++];
        Entity.SetAttackTarget(chosen < units.Count ? units[chosen] : null);
    }
}
