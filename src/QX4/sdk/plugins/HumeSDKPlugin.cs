namespace Zarn.Varnel;

/// <summary>Reads the sub-channel of packages distributed by Douyin.</summary>
public static class HumeSDKPlugin
{
    [KeptState("It looks its object up again on another Java side.")]
    static readonly JavaPlugin plugin = new("com.zarnapps.varnel.HumeSDKPlugin");

    /// <inheritdoc cref="ChannelSDKPlugin.GetChannelId()"/>
    public static string? GetChannelId() => plugin.GetChannelId(nameof(HumeSDKPlugin));
}
