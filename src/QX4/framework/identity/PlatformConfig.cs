namespace Zarn.GameFramework;

/// <summary>The settings that differ between builds.</summary>
public sealed class PlatformConfig
{
    /// <summary>The name of a <see cref="Zarn.ChannelId"/>.</summary>
    [Stored] public string ChannelId = "Undefined";

    /// <summary>The game's version, which has to match the server's data.</summary>
    [Stored] public string Version = "1.0.0";

    [Stored] public Platform Platform = Platform.Official;

    /// <summary>The name of a <see cref="GameFramework.ServerRegion"/>.</summary>
    [Stored] public string? ServerRegion;

    [Stored] public string? ServerId;

    public override string ToString() =>
        $"Platform : {Platform}, Channel : {ChannelId}, ServerId : {ServerId}, ServerRegion : {ServerRegion}, Version : {Version}";
}
