/// <summary>The player's profile for battle, sound, interface and network.</summary>
public static partial class ProfileAdapter
{
    /// <summary>The scripts keep the local profile in the preferences.</summary>
    public static void SaveLocalUserProfile() => Preferences.Save();
}
