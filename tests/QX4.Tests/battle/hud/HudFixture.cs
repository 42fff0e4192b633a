using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

/// <summary>The whole HUD over a player who hangs still at <see cref="Here"/> and looks north.</summary>
public abstract class HudFixture : UnitFixture
{
    protected static readonly Vector3 Here = new(0, 2000, 0);

    protected readonly ManualInput Hand = new();

    int lastHashCode = 100;

    protected Transform Page { get; private set; } = null!;

    protected Transform Markers { get; private set; } = null!;

    protected static UnitManager Player => BattleContext.PlayerUnitManager!;

    protected static TargetRect RectOf(UnitManager unit) => TargetRectMgr.Inst!.GetTargetRect(unit.HashCode)!;

    /// <summary>The words that can be read below a part.</summary>
    protected static string Words(Transform part) =>
        string.Join('|', part.WorldObject.GetComponentsInChildren<Text>().Where(label => label.IsOn && label.text != "").Select(label => label.text));

    protected static string? SpriteOf(Image image) => image.IsOn ? image.Sprite!.Name.Replace("ui_sprite_", "") : null;

    protected static void Hit(UnitManager victim, UnitManager? attacker, float damage, DamageSource source = DamageSource.Cannon) =>
        Game.CloudContainer.ApplyDamageByLua(victim.HashCode, (byte)source, 0, damage, attacker.OrNull()?.HashCode ?? 0, 0, 0);

    protected void Begin(GameMode mode = GameMode.SURVIVAL)
    {
        Input.Source = Hand;
        new WorldObject("Language").AddComponent<LanguageManager>().LoadLanguage();
        UIBinding.TextBinding.I18NModifier = LanguageManager.GetValue;
        PageMgr.PageLoader = Loader.UIPrefabLoader;
        var uiCamera = Engine.Instantiate(Loader.UIPrefabLoader("UIRoot")!).GetComponentInChildren<Camera>();
        Engine.Instantiate(Loader.MapPrefabLoader("BattleView")!);
        LunoEnvManager.Inst.Init();
        BattleContext.GameMode = mode;
        Markers = Engine.Instantiate(Loader.UIPrefabLoader("BattleMarkers")!).Transform;
        Markers.GetComponent<Canvas>()!.Camera = uiCamera;

        var keeper = Engine.Instantiate(Loader.PrefabLoader("unit_prefab_PlayerPlane")!).GetComponent<PlayerPlaneHierarchyKeeper>()!;
        BattleContext.SetPlayer(keeper.WorldObject, 101);
        keeper.Transform.Position = Here;
        keeper.UnitManager!.BuildUnit(PlaneData(Me));
        BattleUIAgent.BringInHUD();
        Page = PageMgr.GetExistedPage("HUDPage")!.Transform;
        FadeControl.Inst.SetToTransparent();
        Engine.StepFor(6); // the entry
        keeper.ExecuteOrder.Enabled = false;
        keeper.Transform.SetPose(Here, Quaternion.Identity);
        Engine.Step();
    }

    /// <summary>A unit that stands still and has nothing to be seen.</summary>
    protected UnitManager Add(Vector3 fromPlayer, UnitType type = UnitType.Plane, Camp camp = Camp.Red, int aiId = 0)
    {
        var data = PlaneData(++lastHashCode, driver: UnitManType.Npc);
        data[CloudMsgKey.Camp] = camp;
        data[CloudMsgKey.UnitType] = type;
        data[CloudMsgKey.AIId] = aiId;
        var unit = new WorldObject("Unit").AddComponent<UnitManager>();
        unit.Transform.Position = Here + fromPlayer;
        unit.Action = unit.WorldObject.AddComponent<StillAction>();
        unit.BuildUnit(data);
        return unit;
    }

    /// <summary>The arrows of a kind that are not parked.</summary>
    protected List<T> Arrows<T>() where T : Arrow => Markers.WorldObject.GetComponentsInChildren<T>().FindAll(arrow => arrow.IsSeen);

    sealed class StillAction : UnitActionBase;
}
