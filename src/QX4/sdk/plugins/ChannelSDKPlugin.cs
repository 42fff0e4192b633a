namespace Zarn.Varnel;

/// <summary>Reads the distribution channel from the installed package.</summary>
public static class ChannelSDKPlugin
{
    [KeptState("It looks its object up again on another Java side.")]
    static readonly JavaPlugin plugin = new("com.zarnapps.varnel.ChannelSDKPlugin");

    /// <summary>The channel; empty outside Android. On a phone it is the plugin's answer, even if that is null.</summary>
    public static string? GetChannelId() => plugin.GetChannelId(nameof(ChannelSDKPlugin));

    internal static string? GetChannelId(this JavaPlugin plugin, string name)
    {
        if (!Host.IsAndroid) return "";
        var channelId = (string?)plugin.Call("getChannel");
        if (string.IsNullOrEmpty(channelId)) Log.Warning($"{name}.GetChannelId: channelId is null or empty");
        return channelId;
    }
}
