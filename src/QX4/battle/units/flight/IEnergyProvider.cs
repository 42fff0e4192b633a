namespace Zarn;

/// <summary>Pays for speeding up.</summary>
public interface IEnergyProvider
{
    void Init(WorldObject player);

    /// <summary>Takes this frame's energy; false when none is left.</summary>
    bool ReduceEnergy();
}
