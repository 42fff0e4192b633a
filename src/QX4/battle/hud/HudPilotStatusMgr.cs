namespace Zarn;

/// <summary>Shows what the player's pilot says and how he is.</summary>
public class HudPilotStatusMgr;
