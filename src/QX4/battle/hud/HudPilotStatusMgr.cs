namespace Zarn;

/// <summary>Shows what the player's pilot says and how he is.</summary>
public class HudPilotStatusMgr
{
    /// <summary>Not built yet: removes the pilot's speech bubbles.</summary>
    public static void ClearBubble() { }
}
