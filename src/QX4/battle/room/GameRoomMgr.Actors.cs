using Zarn;
using Zarn.QX4;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace Nexo;

// What the room says about its players.
public partial class GameRoomMgr
{
    readonly Dictionary<int, PlayerEnterGameBriefInfo> playerEnterGameBriefInfoDic = [];

    /// <summary>The loading state of each player by user id, as last sent by the room. The loading page shows it.</summary>
    public Dictionary<string, bool>? PlayerLoadingStates;

    /// <summary>The properties of each player by <see cref="CloudMsgKey"/>; null offline.</summary>
    public Table[]? ActorsProperties { get; set; }

    /// <summary>The planes and coats with which the players entered, by hash code.</summary>
    [PublicApi] public Dictionary<int, PlayerEnterGameBriefInfo> PlayerEnterGameBriefInfoDic => playerEnterGameBriefInfoDic;

    /// <summary>The local player's table; empty when there is none.</summary>
    Table MyActor => ActorsProperties?.FirstOrDefault(IsMine) ?? [];

    public void UpdateLoadingState(Dictionary<string, bool>? states) => PlayerLoadingStates = states;

    /// <summary>Updates the properties of the player that the table names.</summary>
    public void UpdateActorProperty(Table? properties)
    {
        if (properties is not { Count: > 0 }) return;
        var actorNr = properties.GetInt(CloudMsgKey.ActorNr);
        if (ActorsProperties?.FirstOrDefault(actor => actor.GetInt(CloudMsgKey.ActorNr) == actorNr) is not { } found) return;
        foreach (var (key, value) in properties) found[key] = value;
    }

    /// <summary>True if the player entered the battle with this plane for the given life. If no planes were entered, any is valid.</summary>
    /// <param name="validCoatId">The coat of the plane with which the player has entered; 0 if the given plane is valid.</param>
    public bool VerifyPlayerPlane(int hashCode, int planeId, int activePlaneIndex, out int validPlaneId, out int validCoatId)
    {
        var entered = playerEnterGameBriefInfoDic.GetValueOrDefault(hashCode);
        int? At(int[]? ids) => ids != null && (uint)activePlaneIndex < ids.Length ? ids[activePlaneIndex] : null;

        validPlaneId = At(entered?.PlaneIds) ?? planeId;
        validCoatId = validPlaneId == planeId ? 0 : At(entered?.CoatIds) ?? 0;
        return validPlaneId == planeId;
    }

    static bool IsMine(Table actor) => actor.SafeGet<string>(CloudMsgKey.UserId) == Identifys.UserId;

    void ReadActors(Table[]? actors)
    {
        ActorsProperties = actors;
        playerEnterGameBriefInfoDic.Clear();
        foreach (var actor in actors ?? [])
        {
            if (actor.ContainsKey(CloudMsgKey.HashCode))
            {
                var hashCode = actor.GetInt(CloudMsgKey.HashCode);
                HashCodeMgr.Update(hashCode, actor.SafeGet<string>(CloudMsgKey.UserId) ?? "");
                playerEnterGameBriefInfoDic[hashCode] = new(actor.SafeGet<int[]>(CloudMsgKey.PlaneIds), actor.SafeGet<int[]>(CloudMsgKey.CoatIds));
            }

            if (IsMine(actor) && actor.ContainsKey(CloudMsgKey.Camp)) MyCamp = (Camp)actor.GetInt(CloudMsgKey.Camp);
        }

        PilotMgr.Inst.LoadPilot(actors);
    }
}
