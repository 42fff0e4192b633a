/*
 * Maps each request to a fixed name and gets tuning texts through ConfigDataHelper, but the Lua
 * bytes through Loader. It keeps no copy, so each call asks again.
 */
namespace Zarn;

/// <summary>Reads the tuning files from the asset package.</summary>
public class QXFlyCfgDataProvider : IFlyCfgDataProvider
{
    public string? GetFlyParams() => ReadData("FlyParams");

    public string? GetHorizRollArgs() => ReadData("HorizRollArgs");

    public string? GetFlipFlopArgs() => ReadData("FlipFlopArgs");

    public string? GetClimboutArgs() => ReadData("ClimboutArgs");

    public byte[]? GetLua_FlyArgsSetter() => Loader.LuaLoader("luaScript_FlyArgsSetter");

    public string? ReadData(string fileName) => ConfigDataHelper.ReadFileContent(fileName);
}
