namespace Zarn;

/// <summary>What the player's pilot says about the battle.</summary>
public static partial class AudioUtils
{
    /// <summary>For scripts, which can replace it.</summary>
    public static void OnLocalPlayerBeMissileLocked() { }
}
