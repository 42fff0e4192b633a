namespace Zarn;

/// <summary>One flare that draws missiles away.</summary>
public class DecoyOne : SceneBehaviour
{
    public int AttackerHashCode { get; private set; }

    /// <summary>Metres a second in the world.</summary>
    public Vector3 Velocity { get; private set; }

    public void StartMove(int attackerHashCode, int weaponId, Vector3 initSpeedVec) =>
        (AttackerHashCode, Velocity) = (attackerHashCode, initSpeedVec);
}
