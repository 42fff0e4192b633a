using System.Collections;
using Gallery.Effects;
using Gallery.Pages;
using Nexo;
using Zarn;
using Zarn.QX4;

namespace Gallery.Battle;

/// <summary>The HUD of the escort against the sun: every kind of marker, hit arrows, orders to two wingmen, and the airliner's end in the picture frame.</summary>
public class CampaignHudScene : EffectScene
{
    static readonly Vector3 start = new(3400, 700, -9300);

    int lastHashCode = 100;

    public override string Title => "A campaign's HUD: 1, 2 and 3 give orders to the wingmen";

    public override float SecondsToPicture => 4.4f;

    public override float Tolerance => 0.01f; // flames flicker, and hit arrows fade

    public override void Build()
    {
        new WorldObject("Landscape").AddComponent<OrrinEngine.Landscape>();
        PageScene.PreparePages();
        UnitsAudioHelper.LoadAudioConfigData();
        LunoEnvManager.Inst.Env.Run("require 'battle.TextManager'");
        new WorldObject("Texts").AddComponent<TextManager>();
        RoomClient.IsOffline = true;
        RoomClient.CreateRoom(name: null, new RoomOptions());
        new WorldObject("Room").AddComponent<NexoPlugin>().WorldObject.AddComponent<NexoPluginServer>();
        new WorldObject("Battlefield").AddComponent<BattlefieldMgr>().GameTime = 60_000; // past the opening
        (BattleContext.GameMode, GameRoomMgr.Inst.MyCamp) = (GameMode.NEXO_ESCORTAIRBUS, Camp.Blue);
        Add("map_prefab_BattleView");
        new WorldObject("Explosions").AddComponent<ExplosionManager>();

        var keeper = FightersScene.BuildPlane(101, start, heading: -29);
        keeper.PlayerEnterAnimTrigger.PlayEmptyAnim();
        FadeControl.Inst.SetToTransparent();
        var markers = Add("ui_prefab_BattleMarkers");
        markers.GetComponent<Canvas>()!.Camera = WorldObject.Find("UICam")!.GetComponent<Camera>();
        BattleUIAgent.BringInHUD();
        for (var place = 0; place < 2; place++) AddWingman(place);
        keeper.StartRoutine(Fight());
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
        var attacker = Mark(UnitType.Plane, Camp.Red, "", 900, 0, -600, "model_Cinder");
        while (true)
        {
            yield return new WaitSeconds(1.5f);
            HUDCameraManager.Inst.Play("EscortAirbus_AirbusExpHigh", true, true, airliner.WorldObject, 1.8f);
            ExplosionManager.PlayerPlaneExplosion(airliner.Transform.Position, 2);
            yield return new WaitSeconds(1.5f);
            WingmanOrders.Give(WingmanOrders.Gather);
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
        wingman.Transform.SetPose(start + Vector3.Transform(new Vector3(90 - 180 * place, 40, 900), Mathx.Euler(0, -29, 0)), Mathx.Euler(0, -29, 0));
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

    /// <summary>A unit that only stands there, so many metres to the right of the player's course, above and ahead.</summary>
    UnitManager Mark(UnitType type, Camp camp, string name, float right, float up, float ahead, string model)
    {
        var unit = Add(model).AddComponent<UnitManager>();
        unit.Transform.SetPose(start + Vector3.Transform(new Vector3(right, up, ahead), Mathx.Euler(0, -29, 0)), Mathx.Euler(0, -29, 0));
        (unit.UnitType, unit.Camp, unit.NickName, unit.UnitManType, unit.HashCode) = (type, camp, name, UnitManType.Npc, ++lastHashCode);
        BattleContext.AddUnitToList(unit);
        Messenger<UnitManager>.Broadcast(MessengerName.MSG_UnitInit, unit);
        return unit;
    }
}
