namespace Zarn;

/// <summary>Provides the energy for accelerating.</summary>
public interface IEnergyProvider
{
    void Init(WorldObject player);

    /// <summary>Uses the energy for this frame. False if there is none left.</summary>
    bool ReduceEnergy();
}
