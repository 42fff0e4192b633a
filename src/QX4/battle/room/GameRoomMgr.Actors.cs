using Zarn;
using Zarn.QX4;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace Nexo;

// What the room says about its players.
public partial class GameRoomMgr
{
    readonly Dictionary<int, PlayerEnterGameBriefInfo> _playerEnterGameBriefInfoDic = [];

    /// <summary>By user id, as the room last sent it; for the loading page.</summary>
    public Dictionary<string, bool>? PlayerLoadingStates;

    /// <summary>One table for each seat, by <see cref="CloudMsgKey"/>; null offline.</summary>
    public Table[]? ActorsProperties { get; set; }

    /// <summary>By hash code.</summary>
    public Dictionary<int, PlayerEnterGameBriefInfo> PlayerEnterGameBriefInfoDic => _playerEnterGameBriefInfoDic;

    /// <summary>The local player's table; empty when there is none.</summary>
    Table MyActor => ActorsProperties?.FirstOrDefault(IsMine) ?? [];

    public void UpdateLoadingState(Dictionary<string, bool>? states) => PlayerLoadingStates = states;

    /// <summary>Writes the entries into the table of the actor that they name.</summary>
    public void UpdateActorProperty(Table? properties)
    {
        if (properties is not { Count: > 0 }) return;
        var actorNr = properties.GetInt(CloudMsgKey.ActorNr);
        if (ActorsProperties?.FirstOrDefault(actor => actor.GetInt(CloudMsgKey.ActorNr) == actorNr) is not { } found) return;
        foreach (var (key, value) in properties) found[key] = value;
    }

    /// <summary>Whether that is the plane which the player entered for that life. Any plane is valid where nothing was entered.</summary>
    /// <param name="validCoatId">0 when the plane is valid.</param>
    public bool VerifyPlayerPlane(int hashCode, int planeId, int activePlaneIndex, out int validPlaneId, out int validCoatId)
    {
        var entered = _playerEnterGameBriefInfoDic.GetValueOrDefault(hashCode);
        int? At(int[]? ids) => ids != null && (uint)activePlaneIndex < ids.Length ? ids[activePlaneIndex] : null;

        validPlaneId = At(entered?.PlaneIds) ?? planeId;
        validCoatId = validPlaneId == planeId ? 0 : At(entered?.CoatIds) ?? 0;
        return validPlaneId == planeId;
    }

    static bool IsMine(Table actor) => actor.SafeGet<string>(CloudMsgKey.UserId) == Identifys.UserId;

    void ReadActors(Table[]? actors)
    {
        ActorsProperties = actors;
        _playerEnterGameBriefInfoDic.Clear();
        foreach (var actor in actors ?? [])
        {
            if (actor.ContainsKey(CloudMsgKey.HashCode))
            {
                var hashCode = actor.GetInt(CloudMsgKey.HashCode);
                HashCodeMgr.Update(hashCode, actor.SafeGet<string>(CloudMsgKey.UserId) ?? "");
                _playerEnterGameBriefInfoDic[hashCode] = new(actor.SafeGet<int[]>(CloudMsgKey.PlaneIds), actor.SafeGet<int[]>(CloudMsgKey.CoatIds));
            }

            if (IsMine(actor) && actor.ContainsKey(CloudMsgKey.Camp)) MyCamp = (Camp)actor.GetInt(CloudMsgKey.Camp);
        }

        PilotMgr.Inst.LoadPilot(actors);
    }
}
