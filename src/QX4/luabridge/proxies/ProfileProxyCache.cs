/// <summary>The player's profile as far as it is read often. The scripts keep it up to date.</summary>
public static class ProfileProxyCache
{
    public static bool LocalUserProfile_IsRevertY;
    public static bool LocalUserProfile_IsControlPad;
    public static bool LocalUserProfile_IsEngineRoomHudOpen;
    public static int LocalUserProfile_EngineRoomRollType;
    public static bool LocalUserProfile_IsOpenDFM;
    public static float LocalSettings_SoundVolume;
    public static float LocalSettings_PilotSoundVolume;
    public static float LocalSettings_MusicVolume;
    public static string? UserProfile_UserAlias;
    public static string? UserProfile_UserAvatar;
    public static int UserProfile_id;
    public static string? UserProfile_HostNameMd5;
    public static int UserProfile_Level;
    public static int UserProfile_Gold;
    public static int UserProfile_Diamond;

    /// <summary>0 in no team.</summary>
    public static int TeamProfile_TeamId;
    public static string TeamProfile_TeamAvatar = "";
    public static string TeamProfile_TeamName = "";
    public static string TeamProfile_TeamConvId = "";
    public static long UserProfile_CreateAtTimestamp;
    public static bool LocalUserProfile_IsPilotAudioOpen = true;

    /// <summary>Number of the last profile sync that was applied; older ones are ignored.</summary>
    public static long SN;

    public static bool UserProfile_InTeam => TeamProfile_TeamId != 0;

    /// <summary>Flights without scripts steer as a new player does.</summary>
    [ResetState]
    static void Reset() => LocalUserProfile_IsRevertY = LocalUserProfile_IsControlPad = false;
}
