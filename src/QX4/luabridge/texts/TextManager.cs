/*
 * Hands battle messages from game code to the scripts' global table TextManager. Each Show method
 * calls the Lua function of the same name through one shared ScriptTable, which finds the table on
 * first use and again after the environment changes. These calls throw LuaException if the table
 * or the function is missing, so the scripts must be loaded first. The Lua properties offer the
 * same functions as delegates, to which the caller passes the table.
 */
using Zarn;

/// <summary>Shows messages about the battle, which are passed in the player's language. The scripts display them.</summary>
public class TextManager : MonoSingleton<TextManager>
{
    /// <summary>
    /// No module is named, so nothing is required here: the table is found only once the scripts
    /// have created the global.
    /// </summary>
    static readonly ScriptTable luaTextManager = new("TextManager");

    [PublicApi] public static LuaTable? LuaTextManager => luaTextManager.Table;

    /// <summary>
    /// Null if only the function is missing; a missing table throws.
    /// </summary>
    [PublicApi] public DelTabStringStringFunc? LuaShowGameInfo => luaTextManager.Optional<DelTabStringStringFunc>("ShowGameInfo");

    [PublicApi] public DelTabStringIntFunc? LuaShowRewardInfo => luaTextManager.Optional<DelTabStringIntFunc>("ShowRewardInfo");

    [PublicApi] public DelTabStringFunc? LuaShowNavalBattleTitle => luaTextManager.Optional<DelTabStringFunc>("ShowNavalBattleTitle");

    [PublicApi]
    public DelTabStringFunc? LuaShowTaskInfo => luaTextManager.Optional<DelTabStringFunc>("ShowTaskInfo");

    [PublicApi] public DelTabStringFunc? LuaShowX2damange => luaTextManager.Optional<DelTabStringFunc>("ShowX2damange");

    [PublicApi] public DelTabStringFunc? LuaShowAutoPilotInfo => luaTextManager.Optional<DelTabStringFunc>("ShowAutoPilotInfo");

    [PublicApi] public DelTabStringFunc? LuaShowReduceDamge => luaTextManager.Optional<DelTabStringFunc>("ShowReduceDamge");

    [PublicApi] public DelTabStringFunc? LuaShowFieldPlayerStateInfo => luaTextManager.Optional<DelTabStringFunc>("ShowFieldPlayerStateInfo");

    /// <summary>
    /// Shares its Lua function with the property below. The cache has one entry per name and checks
    /// the delegate's type, so a delegate for texts isn't used for an integer; the function is
    /// fetched again in the needed type.
    /// </summary>
    [PublicApi] public DelTabStringIntFunc? LuaShowCommandInfo_2 => luaTextManager.Optional<DelTabStringIntFunc>("ShowCommandInfo");

    [PublicApi] public DelTabStringStringFunc? LuaShowCommandInfo => luaTextManager.Optional<DelTabStringStringFunc>("ShowCommandInfo");

    [PublicApi] public DelTabStringFunc? LuaShowDFMTip => luaTextManager.Optional<DelTabStringFunc>("ShowDFMTip");

    [PublicApi] public DelTabStringFunc? LuaShowFlagInfo => luaTextManager.Optional<DelTabStringFunc>("ShowFlagInfo");

    [PublicApi] public DelTabStringFloatFunc? LuaShowSmallTip => luaTextManager.Optional<DelTabStringFloatFunc>("ShowSmallTip");

    public void ShowGameInfo(string val, string subVal) => luaTextManager.Tell("ShowGameInfo", val, subVal);

    public void ShowRewardInfo(string _type, int _val) => luaTextManager.Tell("ShowRewardInfo", _type, _val);

    public void ShowNavalBattleTitle(string value) => luaTextManager.Tell("ShowNavalBattleTitle", value);

    public void ShowTaskInfo(string value) => luaTextManager.Tell("ShowTaskInfo", value);

    public void ShowX2damange(string val) => luaTextManager.Tell("ShowX2damange", val);

    public void ShowAutoPilotInfo(string val) => luaTextManager.Tell("ShowAutoPilotInfo", val);

    /// <summary>
    /// The Lua code checks for the table itself, so without it this does nothing, where the Show
    /// methods would throw.
    /// </summary>
    public void DismissAutoPilotInfo() => LunoEnvManager.Inst.Env.Run("if TextManager then TextManager:DismissAutoPilotInfo() end");

    public void ShowReduceDamge(string val) => luaTextManager.Tell("ShowReduceDamge", val);

    public void ShowFieldPlayerStateInfo(string val) => luaTextManager.Tell("ShowFieldPlayerStateInfo", val);

    /// <summary>
    /// Lua has no overloads: both versions reach one function, which gets either a number or a
    /// text.
    /// </summary>
    public void ShowCommandInfo(string alias, int commandId) => luaTextManager.Tell("ShowCommandInfo", alias, commandId);

    public void ShowCommandInfo(string alias, string commandContent) => luaTextManager.Tell("ShowCommandInfo", alias, commandContent);

    public void ShowDFMTip(string val) => luaTextManager.Tell("ShowDFMTip", val);

    public void ShowFlagInfo(string val) => luaTextManager.Tell("ShowFlagInfo", val);

    /// <param name="sustain">Seconds.</param>
    public void ShowSmallTip(string val, float sustain) => luaTextManager.Tell("ShowSmallTip", val, sustain);

    /// <summary>
    /// Nothing to set up, because the table is looked up on first use.
    /// </summary>
    protected override void Construct() { }

    /// <summary>
    /// The table is static and not owned by this component; ScriptTable.ClearAll lets go of it.
    /// </summary>
    protected override void Release() { }
}
