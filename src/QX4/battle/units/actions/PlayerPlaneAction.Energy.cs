namespace Zarn;

/// <summary>The plane's energy, which is needed for manoeuvres and for accelerating.</summary>
public partial class PlayerPlaneAction
{
    const float SteepestLevelFlight = -0.05f; // the nose's height; below it the plane dives

    float nowEnergy;
    float lastEnergy; // that the energy bar shows

    static PlaneCommonAttrCfgData Costs => CfgDataCollection.GetPlaneCommonAttrCfgData();

    float MaxEnergy => PlaneProperty?.MaxEnergy ?? 0;

    public bool HasEnergy() => nowEnergy > 0;

    [PublicApi]
    public bool EnergyEnough(float minimum) => minimum <= nowEnergy;

    public void ReduceEnergy(float amount) => nowEnergy -= amount;

    /// <summary>The remaining energy from 0 to 1, rounded to hundredths.</summary>
    public float GetEnergyProgress() => MaxEnergy > 0 ? MathF.Round(Mathx.Clamp01(nowEnergy / MaxEnergy), 2) : 0;

    /// <summary>True if there is enough energy for the cheapest manoeuvre.</summary>
    [PublicApi]
    public bool HasEnegyToSpecialMove() =>
        nowEnergy >= MathF.Min(Costs.ClimboutConsumption, MathF.Min(Costs.BackRollConsumption, Costs.HoriRollConsumption));

    /// <param name="progress">The energy that is left, from 0 to 1.</param>
    [PublicApi]
    public bool EnoughEnergyToSpecialMove(float progress) =>
        PlaneProperty is { } plane && Costs.HoriRollConsumption * (1 - plane.MotionConsumeReduce) / plane.MaxEnergy < progress;

    // These also spend the energy: ask right before the manoeuvre.
    /// <summary>Spends the energy for a climb-out. In a dive any remaining energy is sufficient, so that the player can always pull up.</summary>
    public bool EnoughEnergyToClimbout() => EnoughEnergyAndNotInSpecialMove(Costs.ClimboutConsumption) || SpendsRestInDive();

    public bool EnoughEnergyToBackRoll() => EnoughEnergyAndNotInSpecialMove(Costs.BackRollConsumption);

    public bool EnoughEnergyToHoriRoll() => EnoughEnergyAndNotInSpecialMove(Costs.HoriRollConsumption);

    /// <summary>Spends the energy for a manoeuvre, if there is enough and no manoeuvre is in progress. It is free in the tutorial.</summary>
    public bool EnoughEnergyAndNotInSpecialMove(float need)
    {
        if (IsAerobatic) return false;
        if (IsInTutorial) return true;
        var cost = need * (1 - PlaneProperty!.MotionConsumeReduce - PlaneProperty.EnergyConsumeReduce);
        if (nowEnergy <= cost) return false;
        nowEnergy -= cost;
        return true;
    }

    bool SpendsRestInDive()
    {
        if (IsAerobatic || Transform.Forward.Y > SteepestLevelFlight) return false;
        nowEnergy = MathF.Min(nowEnergy, 0);
        return true;
    }

    void RecoverEnergy()
    {
        if (PlaneProperty is not { } plane || IsAerobatic || InSpeedUp || nowEnergy >= plane.MaxEnergy) return;
        nowEnergy = MathF.Min(nowEnergy + plane.EnergyAddPerSec * Time.Delta, plane.MaxEnergy);
    }

    void UpdateEnergyBar()
    {
        if (Mathx.Approximately(nowEnergy, lastEnergy)) return;
        var isLargeLoss = lastEnergy - nowEnergy >= Costs.ClimboutConsumption;
        lastEnergy = nowEnergy;
        Messenger<float, bool>.Broadcast("SetEnergyBar", GetEnergyProgress(), isLargeLoss, MessengerMode.DontRequireListener);
    }
}
