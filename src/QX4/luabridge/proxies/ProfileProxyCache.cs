/// <summary>Frequently read values of the player's profile. The scripts keep them up to date.</summary>
public static class ProfileProxyCache
{
    /// <summary>
    /// Plain fields, so reading them doesn't enter Lua. Until the scripts write to them they hold
    /// their defaults, which look like real values: id 0, level 0, no team.
    /// </summary>
    public static bool LocalUserProfile_IsRevertY;
    public static bool LocalUserProfile_IsControlPad;
    public static bool LocalUserProfile_IsEngineRoomHudOpen;
    public static int LocalUserProfile_EngineRoomRollType;
    public static bool LocalUserProfile_IsOpenDFM;
    /// <summary>
    /// ProfileAdapter treats a volume above 0 as switched on, so sound and music count as off until
    /// the scripts set these.
    /// </summary>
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

    /// <summary>The id of the player's team; 0 if there is none.</summary>
    public static int TeamProfile_TeamId;
    public static string TeamProfile_TeamAvatar = "";
    public static string TeamProfile_TeamName = "";
    public static string TeamProfile_TeamConvId = "";
    public static long UserProfile_CreateAtTimestamp;
    public static bool LocalUserProfile_IsPilotAudioOpen = true;

    /// <summary>Sequence number of the last applied profile update. Older updates are ignored.</summary>
    public static long SN;

    /// <summary>
    /// Derived from the id, so the two can't disagree: id 42 gives true, id 0 gives false.
    /// </summary>
    public static bool UserProfile_InTeam => TeamProfile_TeamId != 0;

    /// <summary>
    /// Restores the values that the initializers above give. A new field needs its default here as
    /// well, or it carries the previous state over.
    /// </summary>
    [ResetState]
    static void Reset()
    {
        LocalUserProfile_IsRevertY = LocalUserProfile_IsControlPad = LocalUserProfile_IsEngineRoomHudOpen = LocalUserProfile_IsOpenDFM = false;
        LocalUserProfile_IsPilotAudioOpen = true;
        LocalSettings_SoundVolume = LocalSettings_PilotSoundVolume = LocalSettings_MusicVolume = 0;
        UserProfile_UserAlias = UserProfile_UserAvatar = UserProfile_HostNameMd5 = null;
        LocalUserProfile_EngineRoomRollType = UserProfile_id = UserProfile_Level = UserProfile_Gold = UserProfile_Diamond = TeamProfile_TeamId = 0;
        TeamProfile_TeamAvatar = TeamProfile_TeamName = TeamProfile_TeamConvId = "";
        // SN must go back to 0 with the data. If it stayed at 500, a new sequence starting at 1
        // would count as older and be ignored.
        UserProfile_CreateAtTimestamp = SN = 0;
    }
}
