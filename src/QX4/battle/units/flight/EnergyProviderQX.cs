using Zarn.QX4;

namespace Zarn;

/// <summary>Takes the energy for accelerating from the player's plane.</summary>
public class EnergyProviderQX : IEnergyProvider
{
    const float PerSecond = 5;

    PlayerPlaneAction? playerPlaneAction;

    public void Init(WorldObject player) => playerPlaneAction = player.GetComponent<PlayerPlaneAction>();

    public bool ReduceEnergy()
    {
        if (!playerPlaneAction.Exists()) return true; // nobody counts it
        playerPlaneAction.ReduceEnergy(Time.Delta * GetSpeedUpReduceEnergySpeed());
        if (playerPlaneAction.HasEnergy()) return true;
        Messenger.Broadcast("OutOfEnergy", MessengerMode.DontRequireListener);
        return false;
    }

    /// <summary>Energy used per second after the plane's bonuses. On the ring course it is half of that.</summary>
    public float GetSpeedUpReduceEnergySpeed()
    {
        var property = playerPlaneAction.OrNull()?.PlaneProperty;
        var saved = property == null ? 0 : property.JSXHNLJSBL + property.EnergyConsumeReduce;
        return Mathx.Clamp01(1 - saved) * (BattleContext.GameMode == GameMode.CareerN ? PerSecond / 2 : PerSecond);
    }
}
