namespace Zarn;

/// <summary>Constants that all planes and weapons share. The file has a member of the same name for each.</summary>
public partial class PlaneCommonAttrCfgData
{
    // What a plane has before its own offsets count. See PlaneParameter.
    public float Agility { get; set; }
    public float Armor { get; set; }
    public float CannonDamage { get; set; }
    public float MissileDamage { get; set; }
    public float MissileLockSpeed { get; set; }
    public float MissileLockRange { get; set; }
    public float PvpMissileLockDisScale { get; set; } // lock distance in battles between players
    public float CampaignMissileLockDisScale { get; set; } // in campaigns
    public float CampaignMissileLockDisScaleNpc { get; set; } // of their other units
    public float ReducedDamage { get; set; } // missile damage that a manoeuvre takes away
    public float MissileTraceAngle { get; set; } // degrees
    public float CriticalStrike { get; set; } // percent
    public float PlaneSpeed { get; set; }
    public float PlaneMinSpeed { get; set; }
    public float TotalEnergy { get; set; }
    public float CannonPrecision { get; set; }
    public float MissileMaxAngle { get; set; } // degrees
    public float MissileSpeed { get; set; }
    public float MissilePrecision { get; set; }

    // Dog-fight mode.
    public float DfmConsumption { get; set; } // energy
    public float DfmMaxTraceTime { get; set; } // seconds
    public float DfmTraceAnglePerSecond { get; set; } // degrees
    public float DfmMissileAngleAdd { get; set; }
    public float DfmDistance { get; set; }
    public float DfmStorageEnergyTime { get; set; } // seconds

    // Weapons.
    public float ReloadMissileTime { get; set; } // missiles a second of an AI plane
    public float CannonRange { get; set; }
    public float CannonSpeed { get; set; } // of its bullets, which AI planes aim ahead by
    public float CannonOverheatThreshold { get; set; } // seconds of fire; also the pause between shots of an AI plane
    public float CannonCoolingTime { get; set; } // seconds
    public float CannonFrequency { get; set; } // shots a second

    // Energy and speed.
    public float SpeedUpConsumption { get; set; }
    public float EnergyRegeneration { get; set; }
    public float TimeToMaxSpeed { get; set; } // seconds
    public float TimeToMinSpeed { get; set; }
    public float ClimboutConsumption { get; set; } // energy of each manoeuvre; the cheapest is needed for any
    public float BackRollConsumption { get; set; }
    public float HoriRollConsumption { get; set; }
    public float LostSpeedSpeed { get; set; }
    public float FlameTracerAmount { get; set; }
    public float FlameTracerColdTime { get; set; } // seconds
    public float MissileBurnRate { get; set; } // chance that a hit sets on fire, 0 to 1
    public float CannonPierceRate { get; set; }
    public float AiReactionAngle { get; set; } // degrees
    public float MaxSpeedParam { get; set; }
    public float MinSpeedParam1 { get; set; }
    public float MinSpeedParam2 { get; set; }
    public float AgilityAddSpeedParam { get; set; } // speed for each point of agility above the base
    public float GravitySpeedParam { get; set; }
    public int BDBGrRangeAdd { get; set; }

    // Missiles. A critical hit needs a launch within min(CritMaxDis, CritBasicDis + chance × CritAddDis).
    public float CritBasicDis { get; set; }
    public float CritAddDis { get; set; }
    public float CritMaxDis { get; set; }
    public float DecoyEffectDis { get; set; } // between missile and target; within it decoys work
    public float MissileDownTime { get; set; } // seconds that it drops before its motor burns
    public float MissileDownSpeed { get; set; }
    public float AiMissileInitSpeed { get; set; }

    // A missile turns towards its target after (launch distance - X) / Y seconds, within these limits.
    public float MissileFormulaParamX { get; set; }
    public float MissileFormulaParamY { get; set; }
    public float MissileRotateMinTime { get; set; }
    public float MissileRotateMaxTime { get; set; }
    public float M2MTriggerSqrDis { get; set; } // squared distance at which hostile missiles destroy each other

    public int PilotInjureDuration { get; set; } // seconds
}
