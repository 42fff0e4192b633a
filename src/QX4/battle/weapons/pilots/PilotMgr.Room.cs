using Nexo;
using Zarn.QX4;
using Fields = System.Collections.Generic.Dictionary<string, object?>;

namespace Zarn;

// What the room says about pilots. A damaged message is dropped and counted, and the old status stands.
public partial class PilotMgr
{
    const byte EventContent = 245;

    // The types of a misc event's messages.
    const byte PilotStatusMsg = 0;
    const byte SkillStatusMsg = 1;
    const byte EfxAttrPackMsg = 2;

    /// <summary>Reads the pilots of all players from their properties at the start of a battle. Malformed entries are ignored.</summary>
    public void LoadPilot(Dictionary<byte, object?>[]? rawActorsProperties)
    {
        PlayerInfoPacks.Clear();
        OnLoadPilot();
        foreach (var actor in rawActorsProperties ?? [])
        {
            if (!actor.ContainsKey(CloudMsgKey.HashCode) || actor.GetValueOrDefault(CloudMsgKey.Pilots) is not Fields roster) continue;
            var pack = new PlayerInfoPack { HashCode = actor.GetInt(CloudMsgKey.HashCode) };
            PlayerInfoPacks[pack.HashCode] = pack;
            foreach (var (planeId, fields) in NumberedEntries(roster))
            {
                var pilot = ReadPilot(fields);
                (pack.Pilots[pilot.Id], pack.PlanePilots[planeId]) = (pilot, pilot.Id);
            }
        }
    }

    /// <summary>Requests all pilot data from the room. Does nothing offline.</summary>
    public void RequestSyncFullPilotData()
    {
        if (BattleContext.IsOnlineMode) NexoClient.RaiseEvent(PlaneEventCode.ClientRequestSyncFullPilotData, null);
    }

    /// <param name="dict">The event's parameters.</param>
    public void OnNexoServerMiscEvent(Dictionary<byte, object?> dict)
    {
        if (dict.GetValueOrDefault(EventContent) is not Dictionary<byte, object?> content) return;
        var pack = new MiscMsgWrapper(content);
        for (var i = 0; i < pack.MsgCount; i++)
        {
            var (type, value) = pack.GetMsg(i);
            if (type == PilotStatusMsg) HandleUpdateRuntimePilotStatus(value);
            else if (type == SkillStatusMsg) HandleUpdateRuntimePilotSkillStatusMsg(value);
            else if (type == EfxAttrPackMsg && value is Dictionary<int, object?> attributes) HandleEfxAttrPack(attributes);
        }
    }

    public void HandleUpdateRuntimePilotStatus(object? rawMsg)
    {
        var status = new RuntimePilotStatus();
        if (TryRead(rawMsg, status.Deserialize)) RefreshRuntimePilotStatus(status);
    }

    public void HandleUpdateRuntimePilotSkillStatusMsg(object? rawMsg)
    {
        var status = new RuntimePilotSkillStatus();
        if (TryRead(rawMsg, status.Deserialize)) RefreshRuntimePilotSkillStatus(status);
    }

    /// <summary>Applies new attribute values from pilots and skills to the local player's plane. Data for other units is ignored.</summary>
    public void HandleEfxAttrPack(Dictionary<int, object?> packData)
    {
        if (BattleManager.Exist && BattleContext.GetUnit(packData.GetInt(EfxAttrUtils.UnitHashCode)).OrNull()?.Action is PlayerPlaneAction plane)
            plane.MergeEfxAttrPack(packData);
    }

    static bool TryRead(object? rawMsg, Action<byte[]> deserialize)
    {
        try
        {
            deserialize(rawMsg as byte[] ?? []);
            return true;
        }
        catch (FormatException)
        {
            RoomClient.Dropped.Add("a damaged pilot status");
            return false;
        }
    }

    static PilotMember ReadPilot(Fields fields) => new()
    {
        Id = fields.GetInt(PilotMember.Key_Id),
        Exp = fields.GetInt(PilotMember.Key_Exp),
        CfgId = fields.GetInt(PilotMember.Key_CfgId),
        Auth = fields.GetInt(PilotMember.Key_Auth),
        Grade = fields.GetInt(PilotMember.Key_Grade),
        Coat = fields.GetInt(PilotMember.Key_Coat),
        Plane = fields.GetInt(PilotMember.Key_Plane),
        Prof = fields.GetInt(PilotMember.Key_Prof),
        Suit = fields.GetInt(PilotMember.Key_Suit),
        Skill = [.. NumberedEntries(fields.GetValueOrDefault(PilotMember.Key_Skill) as Fields ?? []).Select(ReadSkill)],
    };

    static PilotMemberSkill ReadSkill((int Slot, Fields Fields) entry) =>
        new() { Slot = entry.Slot, SkillId = entry.Fields.GetInt(PilotMember.SkillKey_Id), SkillLevel = entry.Fields.GetInt(PilotMember.SkillKey_Level) };

    /// <summary>The entries whose key is a number and whose value is a table.</summary>
    static IEnumerable<(int, Fields)> NumberedEntries(Fields table)
    {
        foreach (var (key, value) in table)
            if (int.TryParse(key, out var number) && value is Fields fields)
                yield return (number, fields);
    }
}
