namespace Zarn;

/// <summary>Knows the pilots of all planes in a battle.</summary>
public class PilotMgr : MonoSingletonAC<PilotMgr>
{
    /// <summary>Not built yet: the pilot whom a player has in that plane.</summary>
    public PilotMember? GetPilotMemberByPlaneId(int playerHashCode, int planeId) => null;

    /// <summary>Not built yet: how a player's pilot is.</summary>
    public RuntimePilotStatus? GetRuntimePilotStatus(int playerHashCode, int pilotId) => null;

    protected override void Construct() { }

    protected override void Release() { }
}
