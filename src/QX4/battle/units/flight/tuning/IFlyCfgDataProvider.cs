namespace Zarn;

/// <summary>Provides the texts of the tuning files; null for missing ones.</summary>
public interface IFlyCfgDataProvider
{
    string? GetFlyParams();

    string? GetHorizRollArgs();

    string? GetFlipFlopArgs();

    string? GetClimboutArgs();

    byte[]? GetLua_FlyArgsSetter();
}
