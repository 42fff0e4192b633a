using System.Collections;
using Nexo;
using Zarn.QX4;

namespace Zarn;

/// <summary>Starts a flight directly, without a player: a tour of the island, or a game mode that the test pilot plays.</summary>
public sealed class SoloFlight : SceneBehaviour
{
    const float SecondsForResult = 3;

    /// <summary>The mode to play; null for the tour. Set it before the scene loads.</summary>
    public static GameMode? Mode { get; set; }

    /// <summary>True once the plane is in the air.</summary>
    public static bool HasBegun { get; private set; }

    static bool IsWaitingForRoom =>
        !RoomClient.IsOffline && RoomClient.ConnectionState != RoomConnectionState.Disconnected && !GameRoomMgr.Inst.FinishLoadBattlefield;

    protected override void OnStart()
    {
        Engine.Keep(WorldObject);
        LanguageManager.Inst.LoadLanguage();
        UnitsAudioHelper.LoadAudioConfigData();
        LunoEnvManager.Inst.Init();
        StartRoutine(Mode is { } mode ? Play(mode) : Tour());
    }

    /// <summary>Plays the mode again whenever it ends.</summary>
    static IEnumerator Play(GameMode mode)
    {
        var scripts = LunoEnvManager.Inst.Env;
        if (scripts.Run($"return require('battle.Modes').find({(int)mode}) ~= nil") is not [true])
        {
            Log.Error($"The game has no mode {(int)mode}.");
            Engine.Quit(2);
            yield break;
        }

        Preferences.StaysInMemory = true; // what the test pilot earns isn't the player's
        var hands = new ManualInput();
        var (pilot, pace) = (new TestPilot(hands), new RealTimePace());
        Input.Source = hands;
        scripts.Run($"require('battle.Flight').begin({(int)mode})");
        while (true)
        {
            HasBegun |= BattleContext.Player.Exists();
            pilot.Step();
            if (IsWaitingForRoom) pace.WaitForFrame(); // a server answers in real time, and a headless run would use up its frames meanwhile
            yield return null;
            if (!BattleManager.IsGameOver) continue;
            yield return new WaitRealSeconds(SecondsForResult);
            scripts.Run("require('battle.Flight').again()");
            while (BattleManager.IsGameOver) yield return null;
        }
    }

    static IEnumerator Tour()
    {
        LunoEnvManager.Inst.Env.Run("require('battle.Flight').begin(CS.Zarn.QX4.GameMode.SURVIVAL, 'Coast')");
        WorldObject? plane = null;
        while (true)
        {
            if (BattleContext.Player.Exists() && BattleContext.Player != plane)
            {
                plane = BattleContext.Player;
                var controller = plane.GetComponent<FlyController>()!;
                controller.inputSystem = new TourPilot(controller);
                HasBegun = true;
            }

            yield return null;
        }
    }

    [ResetState]
    static void Reset() => (Mode, HasBegun) = (null, false);
}
