using Nexo;
using Zarn.QX4;

namespace Zarn;

/// <summary>Turns the events of a battle into what the player's pilot says. A voice name is the event's name and "_male" or "_female".</summary>
public static partial class AudioUtils
{
    /// <summary>Seconds between two warnings of a missile lock, for scripts that give one.</summary>
    public const int PlayTimeWarnLockedByMissileInterval = 10;

    const int Male = 1;

    /// <summary>Voice names by command id.</summary>
    public static readonly IReadOnlyDictionary<int, string> FightCommandAudioDic = Enumerable.Range(1, 21).ToDictionary(id => id, id => $"FightCmdVoice_{id}");

    public static void OnStartBattle() => Say("StartBattle");

    public static void OnDestroyTargetUnit(UnitType unitType) => Say(unitType == UnitType.Plane ? "DestroyTargetPlane" : "DestroyTargetUnit");

    public static void OnEnterGameOverTime() => Say("FightDrawWithExtraTime");

    /// <summary>For scripts, which can replace it.</summary>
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

    /// <summary>The pilot of the player's last plane speaks once the other voices have ended.</summary>
    /// <param name="gameResult">1 won, -1 lost. Anything else is a draw in a room, and a loss offline.</param>
    public static void OnBattleFinish(int gameModeVal, int gameResult, int extraTime)
    {
        var pilotCfgId = GetPlayerPilotCfgId(HashCodeMgr.PlayerHashCode, BattleContext.PlayerHistoryPlaneList.LastOrDefault());
        if (pilotCfgId < 1) return;
        var name = gameResult == 1 ? "FightWin" : gameResult != -1 && GameModeHelper.IsOnlineMode((GameMode)gameModeVal) ? "FightDraw" : "FightLose";
        PlayPilotVoice(GetVoiceClipWithGender(name, GenderOf(pilotCfgId)), queue: true);
    }

    /// <summary>The pilot speaks the player's own standard commands; all others only chime.</summary>
    public static void OnSendFightCommand(int senderHashCode, int commandId, bool isCustomCommand)
    {
        var isSpoken = !isCustomCommand && BattleContext.IsCurrentPlayer(senderHashCode) && HasActivePilot();
        var voiceName = isSpoken ? GetFightCommandAudio(commandId, GenderOf(GetCurrentActivePilotCfgId())) : "";
        if (voiceName != "") PlayPilotVoice(voiceName, queue: false);
        else PlayIngameOrder();
    }

    public static bool HasActivePilot() => GetCurrentActivePilotCfgId() > 0;

    /// <summary>Of the pilot in the player's plane; 0 without one.</summary>
    public static int GetCurrentActivePilotCfgId() =>
        BattlefieldMgr.Exist && BattleContext.PlayerUnitManager.OrNull() is { Action: PlaneActionBase plane } unit ? GetPlayerPilotCfgId(unit.HashCode, plane.PlaneId) : 0;

    /// <summary>0 for a plane without a pilot.</summary>
    public static int GetPlayerPilotCfgId(int playerHashCode, int planeId) => PilotMgr.Inst.GetPilotMemberByPlaneId(playerHashCode, planeId)?.CfgId ?? 0;

    public static string GetVoiceGenderSuffix(int pilotGender) => pilotGender == Male ? "male" : "female";

    public static string GetVoiceClipWithGender(string voiceName, int pilotGender) => $"{voiceName}_{GetVoiceGenderSuffix(pilotGender)}";

    /// <summary>Empty for a command without a voice.</summary>
    public static string GetFightCommandAudio(int commandId, int pilotGender) =>
        FightCommandAudioDic.TryGetValue(commandId, out var voiceName) ? GetVoiceClipWithGender(voiceName, pilotGender) : "";

    static int GenderOf(int pilotCfgId) => CfgDataCollection.GetPilotCfgData().GetPilotGender(pilotCfgId);

    static void Say(string voiceName)
    {
        if (HasActivePilot()) PlaySpecifyPilotVoice(voiceName, GetCurrentActivePilotCfgId());
    }
}
