/*
 * Fills the view with eleven enemies, an airliner and a friendly fighter. FightScene runs
 * LoadPlace to its end before it builds the battle and calls Begin, so the units are added when
 * the city is there.
 */
using System.Collections;
using Zarn;
using Zarn.QX4;

namespace Gallery.Battle;

/// <summary>Many enemies in one view: the three most urgent have full markers, the others are dots.</summary>
public sealed class EscortAirportScene() : FightScene(GameMode.NEXO_ESCORTAIRBUS, new Vector3(3900, 300, 500), heading: 72)
{
    static readonly (UnitType Type, string Model)[] vehicles =
        [(UnitType.Tank, "model_Tank"), (UnitType.MissileVehicle, "model_MissileTruck"), (UnitType.CannonVehicle, "model_Tank")];

    public override string Title => "The escort: an attack on the airport";

    /// <summary>
    /// Returning a routine makes the base wait for it. The base version is not called, so the
    /// island is not added.
    /// </summary>
    protected override IEnumerator LoadPlace()
    {
        BattleContext.TerrainName = TerrainName.Dubai;
        yield return Scenes.Load("scene_Dubai", SceneMode.Additive);
    }

    protected override void Begin(PlayerPlaneHierarchyKeeper player)
    {
        Mark(UnitType.Airbus, Camp.Blue, "", -180, -80, 2300, "model_Airliner");
        AddFighter(Camp.Red, "Viper", "Cinder", new(-150, 40, 900), new(0, 30, -35));
        AddFighter(Camp.Red, "Jackal", "Scythe", new(260, 90, 1300), new(0, -50, 40));
        AddFighter(Camp.Red, "Raven", "Umbra", new(-420, 160, 1700), new(0, 70, -30));
        AddFighter(Camp.Blue, "Falcon", "Glaive", new(-70, 4, 60), new(0, 2, -12));
        for (var i = 0; i < 8; i++)
        {
            // Types repeat every three vehicles, as do the three rows: number 4 is a missile
            // vehicle at -460 to the side and 2950 ahead.
            var (type, model) = vehicles[i % vehicles.Length];
            Mark(type, Camp.Red, "", -1500 + 260 * i, -298, 2700 + 250 * (i % 3), model);
        }
    }
}
