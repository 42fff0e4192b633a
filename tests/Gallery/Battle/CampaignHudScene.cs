/*
 * Plays a repeating bit of an escort mission so that the HUD has something to show. FightScene
 * builds the battle and calls Begin, which adds two wingmen and starts Fight on the player. Fight
 * places the marked units once, then loops over the airliner's explosion, an order to the wingmen
 * and a row of hit arrows. CockpitScene reuses all of it with another camera.
 */
using System.Collections;
using Zarn;
using Zarn.QX4;

namespace Gallery.Battle;

/// <summary>The HUD of the escort against the sun: every kind of marker, hit arrows, orders to two wingmen, and the airliner's end in the picture frame.</summary>
public class CampaignHudScene() : FightScene(GameMode.NEXO_ESCORTAIRBUS, start, heading: -29)
{
    /// <summary>
    /// Static, because it is passed to the base constructor and also read by the static AddWingman.
    /// </summary>
    static readonly Vector3 start = new(3400, 700, -9300);

    public override string Title => "A campaign's HUD: 1, 2 and 3 give orders to the wingmen";

    /// <summary>
    /// Falls among the hit arrows: they start after two waits of 1.5 seconds and follow every 0.3,
    /// so the fifth comes at about 4.2.
    /// </summary>
    public override float SecondsToPicture => 4.4f;

    public override float Tolerance => 0.01f; // flames flicker, and hit arrows fade

    protected override void Begin(PlayerPlaneHierarchyKeeper player)
    {
        for (var place = 0; place < 2; place++) AddWingman(place);
        player.StartRoutine(Fight());
    }

    IEnumerator Fight()
    {
        var airliner = Mark(UnitType.Airbus, Camp.Blue, "", 300, 60, 1500, "model_Airliner");
        Mark(UnitType.DroneCarrier, Camp.Red, "", -900, 300, 5000, "model_DroneCarrier");
        Mark(UnitType.Plane, Camp.Red, "", -150, 80, 900, "model_Cinder");
        Mark(UnitType.Plane, Camp.Blue, "Falcon", 120, -60, 700, "model_Glaive");
        Mark(UnitType.Tank, Camp.Red, "", -500, -300, 1800, "model_Tank");
        Mark(UnitType.MissileVehicle, Camp.Red, "", -300, -300, 1600, "model_MissileTruck");
        Mark(UnitType.CannonVehicle, Camp.Red, "", -120, -300, 1500, "model_Tank");
        Mark(UnitType.ReliefPlanes, Camp.Blue, "Relief", 500, 260, 2200, "model_Umbra");
        // Stands to the right and behind the player. The arrows below find it by its hash code.
        var attacker = Mark(UnitType.Plane, Camp.Red, "", 900, 0, -600, "model_Cinder");
        while (true)
        {
            yield return new WaitSeconds(1.5f);
            HUDCameraManager.Inst.Play("EscortAirbus_AirbusExpHigh", true, true, airliner.WorldObject, 1.8f);
            ExplosionManager.PlayerPlaneExplosion(airliner.Transform.Position, 2);
            yield return new WaitSeconds(1.5f);
            WingmanOrders.Give(WingmanOrders.Gather);
            // Eight arrows take 2.4 seconds, and with the other waits a round lasts about 9.4.
            for (var hits = 0; hits < 8; hits++)
            {
                HitArrowMgr.Inst.ShowHitArrow(attacker.HashCode);
                yield return new WaitSeconds(0.3f);
            }

            yield return new WaitSeconds(4);
        }
    }

    static void AddWingman(int place)
    {
        var wingman = Add("unit_prefab_NpcPlane");
        // Place 0 flies 90 to the right and place 1 90 to the left, both 40 above and 900 ahead.
        // The -29 repeats the heading given to the base constructor and must change with it.
        wingman.Transform.SetPose(start + Vector3.Transform(new Vector3(90 - 180 * place, 40, 900), Mathx.Euler(0, -29, 0)), Mathx.Euler(0, -29, 0));
        // The hash codes 90 and 91 stay below those of marked units, which count up from 101. The
        // parent's hash code ties the wingman to the player.
        wingman.GetComponent<UnitManager>()!.BuildUnit(new()
        {
            [CloudMsgKey.HashCode] = 90 + place,
            [CloudMsgKey.ParentHashCode] = HashCodeMgr.PlayerHashCode,
            [CloudMsgKey.UnitFlag] = place,
            [CloudMsgKey.AIId] = 26101,
            [CloudMsgKey.Camp] = Camp.Blue,
            [CloudMsgKey.ManType] = UnitManType.Npc,
            [CloudMsgKey.HP] = 100f,
            [CloudMsgKey.UnitProperty] = new PlaneProperty { Id = 101 },
            [CloudMsgKey.CannonProperty] = new CannonProperty { Id = 21 },
            [CloudMsgKey.MissileProperty] = new MissileProperty { Id = 1 },
            [CloudMsgKey.DecoyProperty] = new DecoyProperty { Id = 41 },
        });
    }
}
