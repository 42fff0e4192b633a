using Zarn.QX4;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace Nexo;

// What the room says about the battle and its units.
public partial class BattlefieldMgr
{
    public void PlayerJoinBattlefiled(Table payload) => MarkPlayer(payload, isInactive: false);

    public void PlayerLeaveBattlefiled(Table payload) => MarkPlayer(payload, isInactive: true);

    /// <summary>Not built yet: merges each entry into its networked unit.</summary>
    public void UpdateUnitDatas(Table[] entries) { }

    /// <summary>Not built yet: brings the units back for a new round.</summary>
    public void RoundReset(Table[] entries) { }

    /// <summary>Not built yet: hands scores and overtime to the scripts.</summary>
    public void UpdateBattlefieldInfo(Dictionary<byte, int> info) { }

    static void MarkPlayer(Table payload, bool isInactive) => RoomClient.Room?.GetPlayer(payload.GetInt(CloudMsgKey.ActorNr))?.IsInactive = isInactive;
}
