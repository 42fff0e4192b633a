/*
 * Keeps the plane's current energy, which starts full whenever its values are assigned.
 */
namespace Zarn;

/// <summary>What the local player's plane does.</summary>
public partial class PlayerPlaneAction : SceneBehaviour
{
    float _nowEnergy;

    public PlaneProperty? PlaneProperty
    {
        get;
        set
        {
            field = value;
            _nowEnergy = value?.MaxEnergy ?? 0;
        }
    }

    public bool HasEnergy() => _nowEnergy > 0;

    /// <summary>
    /// The energy may drop below zero, which HasEnergy treats like empty.
    /// </summary>
    public void ReduceEnergy(float amount) => _nowEnergy -= amount;
}
