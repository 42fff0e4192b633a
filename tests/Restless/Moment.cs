using Nexo;
using Zarn;
using Zarn.QX4;

namespace Restless;

/// <summary>What the game shows at present, as far as the questions need it.</summary>
sealed class Moment(Hands hands)
{
    static readonly string[] results = ["ResultPage", "RoomResultPage"];
    static readonly string[] menus = ["PausePage", "SettingsPage"];
    static readonly string[] messages = ["PopPageWifiBroken", "WSUnreachPage", "ErrorPage", "ConfirmPage", "NetworkUnreachPage"];

    public string Scene { get; } = Scenes.Active.Name;

    public bool IsLoading => Scene.Contains("Level3") || (BattlefieldMgr.Exist && !IsInBattle);

    /// <summary>The realtime server has sent the player into a battle.</summary>
    public static bool IsOnTheWay => GroupMgr.Exist && GroupMgr.Inst.IsOnTheWay;

    public bool IsInBattle { get; } = BattlefieldMgr.Exist && GameRoomMgr.Exist && GameRoomMgr.Inst.FinishLoadBattlefield;

    public UnitManager? Plane { get; } = BattleContext.Player.Exists() && BattleContext.PlayerUnitManager.OrNull() is { IsAlive: true } unit ? unit : null;

    public bool HasPlane => IsInBattle && Plane.Exists();

    /// <summary>The room says that the player flies or will fly again.</summary>
    public bool HasLivesLeft => IsInBattle && BattlefieldMgr.Inst.Player.OrNull() is { } own && (own.IsAlive || own.LifeCount > 0);

    public bool HasTooManyPilots => IsInRoomBattle && BattlefieldMgr.Inst.AllPlayers.Count > Seats;

    /// <summary>Among friends, an AI pilot has every seat that nobody else has.</summary>
    public bool HasEmptySeat => IsInRoomBattle && NexoHelper.MeetingRoom != null && BattlefieldMgr.Inst.AllPlayers.Count(pilot => !pilot.IsEarlyExit) < Seats;

    public bool IsWatching => IsInBattle && HUDPageProxy.InLongTimeWatching;

    public bool HasFilm { get; } = IsOpen("FilmPage");

    /// <summary>A message lies over all else. Most of them wait for an answer.</summary>
    public static bool HasMessage => messages.Any(IsOpen);

    public bool HasResult { get; } = results.Any(IsOpen);

    /// <summary>A page lies over the battle, for a reason.</summary>
    public bool IsCovered { get; } = results.Concat(menus).Concat(messages).Any(IsOpen);

    /// <summary>The camera that shows the battle; null if it is off.</summary>
    public Camera? Eye { get; } = CameraManager.Exist && CameraManager.Inst.CurrentCamera.OrNull() is { IsOn: true } eye ? eye : null;

    public float MetresToPlane => HasPlane && Eye.Exists() ? Vector3.Distance(Eye.Transform.Position, Plane!.Transform.Position) : 0;

    public bool IsBlack => FadeControl.Exist && FadeControl.Inst.Darkness == 1;

    public int RepeatedClicks => hands.RepeatedClicks;

    static int Seats => GameModeHelper.GetPlayerCount(BattleContext.GameMode);

    /// <summary>
    /// A free flight is left out: its seats may be empty, and whoever leaves makes room for another. So is a lost connection, during which the seats are not
    /// up to date.
    /// </summary>
    bool IsInRoomBattle => IsInBattle && RoomClient.IsInRoom && BattleContext.GameMode != GameMode.NEXO_FREE_FLIGHT && GameRoomMgr.Inst.IsOnlineGame();

    public static bool IsOpen(string page) => PageMgr.IsPageActive(page);
}
