using Zarn;

/// <summary>Texts about the battle, already in the player's language. The scripts draw them.</summary>
public class TextManager : MonoSingleton<TextManager>
{
    public static readonly ScriptTable LuaTextManager = new("TextManager");

    public void ShowGameInfo(string val, string subVal) => LuaTextManager.Tell("ShowGameInfo", val, subVal);

    public void ShowRewardInfo(string _type, int _val) => LuaTextManager.Tell("ShowRewardInfo", _type, _val);

    public void ShowNavalBattleTitle(string value) => LuaTextManager.Tell("ShowNavalBattleTitle", value);

    public void ShowTaskInfo(string value) => LuaTextManager.Tell("ShowTaskInfo", value);

    public void ShowX2damange(string val) => LuaTextManager.Tell("ShowX2damange", val);

    public void ShowAutoPilotInfo(string val) => LuaTextManager.Tell("ShowAutoPilotInfo", val);

    public void DismissAutoPilotInfo() => LunoEnvManager.Inst.Env.Run("if TextManager then TextManager:DismissAutoPilotInfo() end");

    public void ShowReduceDamge(string val) => LuaTextManager.Tell("ShowReduceDamge", val);

    public void ShowFieldPlayerStateInfo(string val) => LuaTextManager.Tell("ShowFieldPlayerStateInfo", val);

    public void ShowCommandInfo(string alias, int commandId) => LuaTextManager.Tell("ShowCommandInfo", alias, commandId);

    public void ShowCommandInfo(string alias, string commandContent) => LuaTextManager.Tell("ShowCommandInfo", alias, commandContent);

    public void ShowDFMTip(string val) => LuaTextManager.Tell("ShowDFMTip", val);

    public void ShowFlagInfo(string val) => LuaTextManager.Tell("ShowFlagInfo", val);

    /// <param name="sustain">Seconds.</param>
    public void ShowSmallTip(string val, float sustain) => LuaTextManager.Tell("ShowSmallTip", val, sustain);

    protected override void Construct() { }

    protected override void Release() { }
}
