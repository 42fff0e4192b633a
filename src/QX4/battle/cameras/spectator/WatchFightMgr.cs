using Zarn.QX4;
using static Zarn.WatchFightMode;

namespace Zarn;

/// <summary>
/// Controls the spectator camera after the player's death in a room. As long as he has lives left, it shows his killer; after that it shows a team
/// mate who faces an enemy, or an enemy if there are no teams. This file selects the targets. The component removes itself in offline battles.
/// </summary>
[ExecutionOrder(StepOrder.Camera)]
public partial class WatchFightMgr : MonoSingleton<WatchFightMgr>
{
    const float ReSelectDuration = 2;
    const float PauseDuration = 1.2f;

    readonly Queue<UnitManager> enemies = [];
    readonly Queue<UnitManager> friends = [];
    Camera? watchCamera; // null until the first frame
    WatchFightMode keepWatchMode;
    float reSelectTime;
    float pauseTime;
    bool needSubTarget;
    bool needReselect; // even though the main target is alive
    bool hideHudWatch;
    Transform? lastPlaneTf; // shows its engine flames

    public UnitManager? MainTarget { get; private set; }

    /// <summary>The secondary target, at which the camera looks past the main one.</summary>
    public UnitManager? SubTarget { get; private set; }

    public Transform? MainTargetTrans => MainTarget.OrNull()?.Transform;

    public Transform? SubTargetTrans => SubTarget.OrNull()?.Transform;

    /// <summary>Delays the camera for a moment, so that the player sees his own plane go down.</summary>
    public bool ForcePause { get; set => (field, pauseTime) = (value, 0); }

    static bool IsCampaign => GameModeHelper.IsCampaignMode(BattleContext.GameMode);

    static bool HasNoCamps => GameModeHelper.IsNullCampMode(BattleContext.GameMode);

    bool IsCameraOn => watchCamera.Exists() && watchCamera.Enabled;

    /// <summary>The next living team mate or enemy, in turn.</summary>
    public Transform? GetTarget(bool isTeammate)
    {
        var queue = isTeammate ? friends : enemies;
        while (queue.TryDequeue(out var unit))
        {
            if (!IsAlive(unit)) continue;
            queue.Enqueue(unit);
            return unit.Transform;
        }

        return null;
    }

    /// <summary>Selects what to watch after the player's death.</summary>
    public void DetermineMove(int lastAttackHashCode, DamageSource damageSource)
    {
        var killer = WholeOf(BattleContext.GetUnit(damageSource == DamageSource.Terrain ? 0 : lastAttackHashCode).OrNull()).OrNull()?.Transform;
        var comesBack = BattleContext.GameMode switch
        {
            GameMode.DUEL or GameMode.SCUFFLE => true,
            GameMode.NEXO_ACT_TSC => false, // not before the next round, which can be more than a minute away
            _ => BattleContext.PlayerUnitManager.OrNull()?.Action.OrNull()?.LifeCount > 0,
        };
        HUDPageProxy.InLongTimeWatching = !comesBack;
        if (comesBack)
        {
            StartWatch(killer, null, killer.Exists() ? WatchBack : None);
        }
        else if (needSubTarget)
        {
            needReselect = true;
            StartWatch(GetTarget(true), GetTarget(false), WatchSubBack);
        }
        else
        {
            needReselect = IsCampaign;
            StartWatch(killer.OrNull() ?? GetTarget(false), null, WatchBack);
        }
    }

    /// <summary>Starts watching. False if the targets that the mode needs are missing. Without a secondary target, the current one stays.</summary>
    public bool StartWatch(Transform? mainTrans, Transform? subTrans, WatchFightMode mode)
    {
        keepWatchMode = mode;
        if (!mainTrans.Exists() || (mode is WatchSubBack or WatchMainSubTarget && !subTrans.Exists())) return false;
        var previous = MainTarget;
        if (mode == WatchMainSubTarget && mainTrans == MainTargetTrans) keepWatchMode = WatchSubBack;
        MainTarget = mainTrans.GetComponent<UnitManager>();
        if (subTrans.Exists()) SubTarget = subTrans.GetComponent<UnitManager>();

        (fingerId, camFocusStatus) = (NoFinger, CamStatus.Normal);
        var swingsOver = keepWatchMode == WatchSubBack && previous.Exists() && BattleContext.IsPlayerTeamate(previous.Camp);
        if (!swingsOver && MainTarget.Exists() && watchCamera.Exists()) CutToTarget(hasNewSubTarget: subTrans.Exists());
        return true;
    }

    /// <summary>Switches to the next target; with <see cref="WatchSubBack"/> a living team mate is kept. False if there is nobody to watch.</summary>
    public bool OnSwitchWatchTarget(WatchFightMode mode)
    {
        if (!CameraManager.IsCameraActive(CameraType.WatchCam)) return false;
        var keepsMate = needSubTarget && mode == WatchSubBack && IsAlive(MainTarget) && BattleContext.IsPlayerTeamate(MainTarget!.Camp);
        var main = keepsMate ? MainTargetTrans : GetTarget(isTeammate: needSubTarget || !HasNoCamps);
        var sub = needSubTarget ? GetTarget(false) : null;
        if (main.Exists() && main == MainTargetTrans) return true;
        if (!sub.Exists()) mode = mode switch { WatchMainSubTarget => WatchMainTarget, WatchSubBack => WatchBack, _ => mode }; // no enemy flies
        if (main.Exists() && StartWatch(main, sub, mode)) return true;
        Log.Info("暂时没有其它可观战目标");
        return false;
    }

    [PublicApi]
    public void PrintParams() { }

    protected override void Construct() => AdjustDisAndEuler();

    protected override void Release() { }

    protected override void OnEnabled()
    {
        enemies.Clear();
        friends.Clear();
        foreach (var unit in BattleContext.GetAllUnits()) OnUnitInit(unit);
        Messenger.AddListener("MSG_SwitchCamera", OnSwitchToMainCamera);
        Messenger.AddListener("MSG_SwitchWatchCamera", OnSwitchWatchCamera); // after CameraManager, which listens from its creation on
        Messenger<UnitManager>.AddListener(MessengerName.MSG_UnitInit, OnUnitInit);
        Messenger<UnitManager>.AddListener(MessengerName.MSG_UnitDestroy, OnUnitDestroy);
        ExtTapsmith.OnDragEvt += OnFingerDrag;
    }

    protected override void OnDisabled()
    {
        Messenger.RemoveListener("MSG_SwitchCamera", OnSwitchToMainCamera);
        Messenger.RemoveListener("MSG_SwitchWatchCamera", OnSwitchWatchCamera);
        Messenger<UnitManager>.RemoveListener(MessengerName.MSG_UnitInit, OnUnitInit);
        Messenger<UnitManager>.RemoveListener(MessengerName.MSG_UnitDestroy, OnUnitDestroy);
        ExtTapsmith.OnDragEvt -= OnFingerDrag;
    }

    protected override void OnStart()
    {
        watchCamera = GetComponent<Camera>()!;
        watchCamera.Far = CfgDataCollection.GetTerrainCfgData().GetConfig(BattleContext.TerrainName).WatchCamera.Far;
        if (!BattleContext.IsOnlineMode) Engine.DestroyNow(this);
    }

    protected override void OnUpdate()
    {
        var watched = IsCameraOn ? MainTargetTrans : null;
        if (ReferenceEquals(watched, lastPlaneTf)) return;
        ShowFlames(lastPlaneTf, false);
        ShowFlames(lastPlaneTf = watched, true);
    }

    protected override void OnFixedUpdate()
    {
        if (!IsCameraOn)
        {
            if (hideHudWatch) HUDPageProxy.InWatching = false;
            hideHudWatch = false;
            reSelectTime = 0;
            pauseTime = 0;
            return;
        }

        if (keepWatchMode == None) return;
        if (!IsAlive(SubTarget)) SubTarget = null; // a player who gives up is hidden, not destroyed
        if (needReselect || !IsAlive(MainTarget)) reSelectTime += Time.FixedDelta;
        if (reSelectTime > ReSelectDuration)
        {
            (needReselect, reSelectTime) = (false, 0);
            OnSwitchWatchTarget(IsCampaign ? WatchMainTarget : keepWatchMode);
        }

        if (ForcePause && (pauseTime += Time.FixedDelta) > PauseDuration) ForcePause = false;
    }

    static bool IsAlive(UnitManager? unit) => unit.Exists() && unit.IsAlive;

    /// <summary>For a turret the unit that carries it, because the camera behind a turret would be inside the hull.</summary>
    static UnitManager? WholeOf(UnitManager? unit) =>
        unit.Exists() && unit.UnitType != UnitType.Plane && unit.Parent.Exists() ? unit.Parent : unit;

    static void ShowFlames(Transform? plane, bool show)
    {
        if (!plane.Exists()) return;
        if (plane.GetComponent<UnitManager>().OrNull() is { IsMyself: false, Keeper: PlaneHierarchyKeeper keeper }) keeper.DisplayCurrentPlaneEngineFlame(show);
    }

    void OnUnitInit(UnitManager unit)
    {
        if (unit.IsMyself)
        {
            ForcePause = true;
            return;
        }

        var queue = BattleContext.IsEnemyCampCur(BattleContext.PlayerCamp, unit.Camp) ? enemies : friends;
        if (IsAlive(unit) && unit.UnitType is UnitType.Plane or UnitType.Airbus && !queue.Contains(unit)) queue.Enqueue(unit);
    }

    void OnUnitDestroy(UnitManager unit)
    {
        if (unit == MainTarget) MainTarget = null;
        if (unit == SubTarget) SubTarget = null;
        if (BattleManager.IsGameOver) return;

        needSubTarget = !IsCampaign && !HasNoCamps;
        var player = BattleContext.PlayerUnitManager.OrNull();
        if (player.Exists() && player.Action.Exists() && player.HashCode == unit.HashCode)
        {
            ForcePause = true;
            DetermineMove(unit.Action!.LastAttackHashCode, unit.Action.LastDamageSource);
            HUDPageProxy.ResetBtnClickMask();
        }
        else if (!player.Exists() && !HUDPageProxy.InLongTimeWatching)
        {
            // Back in a battle without a plane. The others are about to appear, so the next step can choose among them.
            HUDPageProxy.InLongTimeWatching = true;
            needReselect = true;
            reSelectTime = ReSelectDuration;
            keepWatchMode = WatchMainSubTarget;
        }
    }

    void OnSwitchWatchCamera()
    {
        if (CameraManager.IsCameraActive(CameraType.WatchCam) && !ProfileAdapter.GetTutorialMgrIsWork()) HUDPageProxy.InWatching = hideHudWatch = true;
    }

    void OnSwitchToMainCamera()
    {
        if (!WhetherExecute(false)) return;
        ResetPos(Vector3.Zero, 0);
        (fingerId, ForcePause) = (NoFinger, true);
    }
}
