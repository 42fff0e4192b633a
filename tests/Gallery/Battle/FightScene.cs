using System.Collections;
using Gallery.Effects;
using Gallery.Pages;
using Nexo;
using Zarn;
using Zarn.QX4;

namespace Gallery.Battle;

/// <summary>Base of scenes in which the player flies with the whole HUD, among units that are placed by hand.</summary>
/// <param name="heading">Degrees to the right of north.</param>
public abstract class FightScene(GameMode mode, Vector3 start, float heading) : EffectScene
{
    int lastHashCode = 100;

    public override float SecondsToPicture => 4.6f; // after the entry

    public override float Tolerance => 0.01f; // flames flicker

    public override void Build()
    {
        if (LoadPlace() is { } loading)
            new WorldObject("Place").AddComponent<Loading>().StartRoutine(BeginAfter(loading));
        else
            BeginFight();
    }

    /// <summary>Adds the island, or returns what loads another place.</summary>
    protected virtual IEnumerator? LoadPlace()
    {
        new WorldObject("Landscape").AddComponent<OrrinEngine.Landscape>();
        return null;
    }

    /// <summary>The player flies, and the HUD is there.</summary>
    protected abstract void Begin(PlayerPlaneHierarchyKeeper player);

    /// <summary>A point so many metres to the right of the player's course, above and ahead.</summary>
    protected Vector3 At(float right, float up, float ahead) => start + Vector3.Transform(new Vector3(right, up, ahead), Mathx.Euler(0, heading, 0));

    /// <summary>A unit that only stands there.</summary>
    protected UnitManager Mark(UnitType type, Camp camp, string name, float right, float up, float ahead, string model)
    {
        var unit = Add(model);
        unit.Transform.SetPose(At(right, up, ahead), Mathx.Euler(0, heading, 0));
        return Mark(type, camp, name, unit);
    }

    /// <summary>Another fighter in flight.</summary>
    /// <param name="euler">Beside the player's course.</param>
    protected UnitManager AddFighter(Camp camp, string name, string model, Vector3 place, Vector3 euler)
    {
        var plane = AddPlane(model, At(place.X, place.Y, place.Z), euler + new Vector3(0, heading, 0), vapour: MathF.Abs(euler.Z) / 90);
        plane.AddComponent<Flight>();
        var unit = new WorldObject(name);
        unit.Transform.SetParent(plane.Transform, keepWorld: false);
        return Mark(UnitType.Plane, camp, name, unit);
    }

    UnitManager Mark(UnitType type, Camp camp, string name, WorldObject model)
    {
        var unit = model.AddComponent<UnitManager>();
        unit.UnitType = type;
        unit.Camp = camp;
        unit.NickName = name;
        unit.UnitManType = UnitManType.Npc;
        unit.HashCode = ++lastHashCode;
        BattleContext.AddUnitToList(unit);
        Messenger<UnitManager>.Broadcast(MessengerName.MSG_UnitInit, unit);
        return unit;
    }

    IEnumerator BeginAfter(IEnumerator loading)
    {
        yield return loading;
        BeginFight();
    }

    void BeginFight()
    {
        PageScene.PreparePages();
        UnitsAudioHelper.LoadAudioConfigData();
        LunoEnvManager.Inst.Env.Run("require 'battle.TextManager'");
        new WorldObject("Texts").AddComponent<TextManager>();
        RoomClient.IsOffline = true;
        RoomClient.CreateRoom(name: null, new RoomOptions());
        new WorldObject("Room").AddComponent<NexoPlugin>().WorldObject.AddComponent<NexoPluginServer>();
        new WorldObject("Battlefield").AddComponent<BattlefieldMgr>().GameTime = 60_000; // past the opening
        (BattleContext.GameMode, GameRoomMgr.Inst.MyCamp) = (GameMode.NEXO_ESCORTAIRBUS, Camp.Blue); // there planes fly without an entry clip
        Add("map_prefab_BattleView");
        new WorldObject("Explosions").AddComponent<ExplosionManager>();

        var keeper = FightersScene.BuildPlane(101, start, heading: heading);
        keeper.PlayerEnterAnimTrigger.PlayEmptyAnim();
        BattleContext.GameMode = mode;
        FadeControl.Inst.SetToTransparent();
        var markers = Add("ui_prefab_BattleMarkers");
        markers.GetComponent<Canvas>()!.Camera = WorldObject.Find("UICam")!.GetComponent<Camera>();
        BattleUIAgent.BringInHUD();
        Begin(keeper);
    }

    sealed class Loading : SceneBehaviour;
}
