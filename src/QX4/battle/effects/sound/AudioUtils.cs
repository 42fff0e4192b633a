using Nexo;
using Zarn.QX4;

namespace Zarn;

/// <summary>Plays the pilot's comments on events in a battle. The name of a voice is the event's name with "_male" or "_female" appended.</summary>
public static partial class AudioUtils
{
    /// <summary>Seconds between two warnings of a missile lock. Only used by scripts.</summary>
    public const int PlayTimeWarnLockedByMissileInterval = 10;

    const int Male = 1;

    /// <summary>The names of voices by command id.</summary>
    public static readonly IReadOnlyDictionary<int, string> FightCommandAudioDic = Enumerable.Range(1, 21).ToDictionary(id => id, id => $"FightCmdVoice_{id}");

    public static void OnStartBattle() => Say("StartBattle");

    public static void OnDestroyTargetUnit(UnitType unitType) => Say(unitType == UnitType.Plane ? "DestroyTargetPlane" : "DestroyTargetUnit");

    public static void OnEnterGameOverTime() => Say("FightDrawWithExtraTime");

    /// <summary>Does nothing. Scripts can replace it.</summary>
    public static void OnLocalPlayerBeMissileLocked() { }

    public static void OnHitEnemyPilot(int enemyPilotCfgId)
    {
        CsInvokeLuaContext.HitEnemyPilotCfgId = enemyPilotCfgId;
        GameRuntimeProxy.CsInvokeLuaEvt(CsInvokeLuaEvt.HitEnemyPilot);
        Say("HitEnemyPilot");
    }

    public static void OnPilotInjured(int pilotCfgId)
    {
        PlaySpecifyPilotVoice("PilotInjured", pilotCfgId);
        HudPilotStatusMgr.ClearBubble();
    }

    /// <summary>Plays the comment of the player's last pilot on the result, after other voices have ended.</summary>
    /// <param name="gameResult">1 won, -1 lost. Anything else is a draw in a room, and a loss offline.</param>
    public static void OnBattleFinish(int gameModeVal, int gameResult, int extraTime)
    {
        var pilotCfgId = GetPlayerPilotCfgId(HashCodeMgr.PlayerHashCode, BattleContext.PlayerHistoryPlaneList.LastOrDefault());
        if (pilotCfgId < 1) return;
        var name = gameResult == 1 ? "FightWin" : gameResult != -1 && GameModeHelper.IsOnlineMode((GameMode)gameModeVal) ? "FightDraw" : "FightLose";
        PlayPilotVoice(GetVoiceClipWithGender(name, GenderOf(pilotCfgId)), queue: true);
    }

    /// <summary>Plays the sound of a command. The pilot speaks the player's own standard commands; for all others there is a chime.</summary>
    public static void OnSendFightCommand(int senderHashCode, int commandId, bool isCustomCommand)
    {
        var isSpoken = !isCustomCommand && BattleContext.IsCurrentPlayer(senderHashCode) && HasActivePilot();
        var voiceName = isSpoken ? GetFightCommandAudio(commandId, GenderOf(GetCurrentActivePilotCfgId())) : "";
        if (voiceName != "") PlayPilotVoice(voiceName, queue: false);
        else PlayIngameOrder();
    }

    public static bool HasActivePilot() => GetCurrentActivePilotCfgId() > 0;

    /// <summary>The id of the pilot in the player's plane; 0 for none.</summary>
    public static int GetCurrentActivePilotCfgId() =>
        BattlefieldMgr.Exist && BattleContext.PlayerUnitManager.OrNull() is { Action: PlaneActionBase plane } unit ? GetPlayerPilotCfgId(unit.HashCode, plane.PlaneId) : 0;

    /// <summary>The id of the pilot in a player's plane; 0 for none.</summary>
    public static int GetPlayerPilotCfgId(int playerHashCode, int planeId) => PilotMgr.Inst.GetPilotMemberByPlaneId(playerHashCode, planeId)?.CfgId ?? 0;

    public static string GetVoiceGenderSuffix(int pilotGender) => pilotGender == Male ? "male" : "female";

    public static string GetVoiceClipWithGender(string voiceName, int pilotGender) => $"{voiceName}_{GetVoiceGenderSuffix(pilotGender)}";

    /// <summary>The name of the voice for a command; empty if it has none.</summary>
    public static string GetFightCommandAudio(int commandId, int pilotGender) =>
        FightCommandAudioDic.TryGetValue(commandId, out var voiceName) ? GetVoiceClipWithGender(voiceName, pilotGender) : "";

    static int GenderOf(int pilotCfgId) => CfgDataCollection.GetPilotCfgData().GetPilotGender(pilotCfgId);

    static void Say(string voiceName)
    {
        if (HasActivePilot()) PlaySpecifyPilotVoice(voiceName, GetCurrentActivePilotCfgId());
    }
}
