namespace Zarn.GameFramework;

public sealed partial class GameConfig
{
    /// <summary>Sets the channel from the preferences or, on Android, from the manifest. False if neither contains one.</summary>
    public static bool SetupChannelId()
    {
        if (ZarnPrefs.HasKey(ChannelIdKey))
        {
            ChannelId = ZarnPrefs.GetString(ChannelIdKey, "");
            return true;
        }

        if (!Host.IsAndroid || Android.GetMetaData(ChannelIdKey) is not { } channel || string.IsNullOrWhiteSpace(channel)) return false;
        ChannelId = channel;
        return true;
    }
}
