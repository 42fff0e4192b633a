using Zarn;

/// <summary>Texts about the battle, already in the player's language. The scripts draw them.</summary>
public class TextManager : MonoSingleton<TextManager>
{
    public static readonly ScriptTable LuaTextManager = new("TextManager");

    public DelTabStringStringFunc LuaShowGameInfo => LuaTextManager.Method<DelTabStringStringFunc>("ShowGameInfo");

    public DelTabStringIntFunc LuaShowRewardInfo => LuaTextManager.Method<DelTabStringIntFunc>("ShowRewardInfo");

    public DelTabStringFunc LuaShowNavalBattleTitle => LuaTextManager.Method<DelTabStringFunc>("ShowNavalBattleTitle");

    public DelTabStringFunc LuaShowTaskInfo => LuaTextManager.Method<DelTabStringFunc>("ShowTaskInfo");

    public DelTabStringFunc LuaShowX2damange => LuaTextManager.Method<DelTabStringFunc>("ShowX2damange");

    public DelTabStringFunc LuaShowAutoPilotInfo => LuaTextManager.Method<DelTabStringFunc>("ShowAutoPilotInfo");

    public DelTabStringFunc LuaShowReduceDamge => LuaTextManager.Method<DelTabStringFunc>("ShowReduceDamge");

    public DelTabStringFunc LuaShowFieldPlayerStateInfo => LuaTextManager.Method<DelTabStringFunc>("ShowFieldPlayerStateInfo");

    public DelTabStringIntFunc LuaShowCommandInfo_2 => LuaTextManager.Method<DelTabStringIntFunc>("ShowCommandInfo");

    public DelTabStringStringFunc LuaShowCommandInfo => LuaTextManager.Method<DelTabStringStringFunc>("ShowCommandInfo");

    public DelTabStringFunc LuaShowDFMTip => LuaTextManager.Method<DelTabStringFunc>("ShowDFMTip");

    public DelTabStringFunc LuaShowFlagInfo => LuaTextManager.Method<DelTabStringFunc>("ShowFlagInfo");

    public DelTabStringFloatFunc LuaShowSmallTip => LuaTextManager.Method<DelTabStringFloatFunc>("ShowSmallTip");

    public void ShowGameInfo(string val, string subVal) => LuaShowGameInfo(LuaTextManager.Table!, val, subVal);

    public void ShowRewardInfo(string _type, int _val) => LuaShowRewardInfo(LuaTextManager.Table!, _type, _val);

    public void ShowNavalBattleTitle(string value) => LuaShowNavalBattleTitle(LuaTextManager.Table!, value);

    public void ShowTaskInfo(string value) => LuaShowTaskInfo(LuaTextManager.Table!, value);

    public void ShowX2damange(string val) => LuaShowX2damange(LuaTextManager.Table!, val);

    public void ShowAutoPilotInfo(string val) => LuaShowAutoPilotInfo(LuaTextManager.Table!, val);

    public void DismissAutoPilotInfo() => LunoEnvManager.Inst.Env.Run("if TextManager then TextManager:DismissAutoPilotInfo() end");

    public void ShowReduceDamge(string val) => LuaShowReduceDamge(LuaTextManager.Table!, val);

    public void ShowFieldPlayerStateInfo(string val) => LuaShowFieldPlayerStateInfo(LuaTextManager.Table!, val);

    public void ShowCommandInfo(string alias, int commandId) => LuaShowCommandInfo_2(LuaTextManager.Table!, alias, commandId);

    public void ShowCommandInfo(string alias, string commandContent) => LuaShowCommandInfo(LuaTextManager.Table!, alias, commandContent);

    public void ShowDFMTip(string val) => LuaShowDFMTip(LuaTextManager.Table!, val);

    public void ShowFlagInfo(string val) => LuaShowFlagInfo(LuaTextManager.Table!, val);

    /// <param name="sustain">Seconds.</param>
    public void ShowSmallTip(string val, float sustain) => LuaShowSmallTip(LuaTextManager.Table!, val, sustain);

    protected override void Construct() { }

    protected override void Release() { }
}
