namespace Zarn;

/// <summary>Distributes missiles over a large building instead of letting them all fly to its origin.</summary>
public class TargetRange : SceneBehaviour
{
    const int HeightSpread = 100;

    // The box that missiles aim into, around the building's position.
    [Stored] public Vector3 size;
    [Stored] public Vector3 offset;

    /// <summary>Aim points in local space. If there are any, they are used instead of the box.</summary>
    [Stored] public List<Vector3> attackPoints = [];

    /// <summary>A random aim point as an offset from the unit's position.</summary>
    public Vector3 GetPositionOffset()
    {
        if (attackPoints.Count == 0) return offset + size * new Vector3(Rng.Range(-0.5f, 0.5f), Rng.Range(-0.5f, 0.5f), Rng.Range(-0.5f, 0.5f));
        var point = attackPoints[Rng.Range(0, attackPoints.Count)] + Vector3.UnitY * Rng.Range(-HeightSpread, HeightSpread);
        var origin = (UnitManager.GetUnitManager(this).OrNull()?.Keeper).OrNull()?.GetPosition() ?? Transform.Position;
        return Transform.TransformPoint(point) - origin;
    }
}
