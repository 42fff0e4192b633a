namespace Zarn;

/// <summary>The texts of the tuning files; none where a file is missing.</summary>
public interface IFlyCfgDataProvider
{
    string? GetFlyParams();

    string? GetHorizRollArgs();

    string? GetFlipFlopArgs();

    string? GetClimboutArgs();

    byte[]? GetLua_FlyArgsSetter();
}
