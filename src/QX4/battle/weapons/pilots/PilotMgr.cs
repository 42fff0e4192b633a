using Nexo;

namespace Zarn;

/// <summary>Knows the pilots of all planes in a battle.</summary>
public class PilotMgr : MonoSingletonAC<PilotMgr>
{
    /// <summary>Not built yet: the pilot whom a player has in that plane.</summary>
    public PilotMember? GetPilotMemberByPlaneId(int playerHashCode, int planeId) => null;

    /// <summary>Not built yet: how a player's pilot is.</summary>
    public RuntimePilotStatus? GetRuntimePilotStatus(int playerHashCode, int pilotId) => null;

    /// <summary>Has the room send all pilot data again. Does nothing offline.</summary>
    public void RequestSyncFullPilotData()
    {
        if (BattleContext.IsOnlineMode) NexoClient.RaiseEvent(PlaneEventCode.ClientRequestSyncFullPilotData, null);
    }

    /// <summary>Not built yet: reads every player's pilots from the actor properties.</summary>
    public void LoadPilot(Dictionary<byte, object?>[]? actorsProperties) { }

    /// <summary>Not built yet: takes the room's messages about pilots.</summary>
    public void OnNexoServerMiscEvent(Dictionary<byte, object?> parameters) { }

    protected override void Construct() { }

    protected override void Release() { }
}
