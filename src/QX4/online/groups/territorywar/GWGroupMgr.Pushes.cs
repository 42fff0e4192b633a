using Fields = System.Collections.Generic.Dictionary<string, object?>;

namespace Zarn.QX4;

// What the realtime server tells the client by itself.
public partial class GWGroupMgr
{
    /// <summary>Events that only the scripts deal with. They get the whole push.</summary>
    static readonly Dictionary<string, int> forwarded = new(StringComparer.OrdinalIgnoreCase)
    {
        ["TradeStarted_GW"] = CrossLanMessageCode.TradeStarted_GW,
        ["TradeSuccess_GW"] = CrossLanMessageCode.TradeSuccess_GW,
        ["TradeChannelClose_GW"] = CrossLanMessageCode.TradeChannelClose_GW,
        ["InterceptStarted_GW"] = CrossLanMessageCode.InterceptStarted_GW,
        ["InterceptCanceled_GW"] = CrossLanMessageCode.InterceptCanceled_GW,
    };

    static readonly ScriptTable configTables = new("CfgDataCollection", "core.CfgDataCollection");

    void OnPush(Fields push, string text)
    {
        var name = push["cmd"] as string ?? "";
        if (forwarded.TryGetValue(name, out var code))
        {
            GameRuntimeProxy.CallCs2LuaMessage(code, text);
            return;
        }

        switch (name.ToLowerInvariant())
        {
            case "updategroupchat_gw":
                if (push.GetValueOrDefault("group") is Fields group && group.GetValueOrDefault("chat") is Fields chat) AddChat(DataUtil.TryGetString(group, "id"), chat);
                break;
            case "updatedisplaygroups_gw":
                if (push.GetValueOrDefault("groups") is Fields groups) UpdateDisplayGroups(groups, text);
                break;
            case "kickedout_gw":
                GameRuntimeProxy.CallCs2LuaMessage(CrossLanMessageCode.KickedOut_GW, null);
                break;
            case "citybattlequickfinish":
                GameRuntimeProxy.CallCs2LuaMessage(CrossLanMessageCode.CityBattleQuickFinish, push.Get<string>("msg"));
                break;
            case "syncterritorymisc":
                if (EnableSyncTerritoryMisc && push.Get<string>("host") == ProfileProxyCache.UserProfile_HostNameMd5) LoadTerritoryMisc(push.Get<string>("content"));
                break;
        }
    }

    static void LoadTerritoryMisc(string? content)
    {
        var table = configTables.Ask<LuaTable>("GetTerritoryMiscCfgData");
        table.Get<Action<LuaTable, string?>>("Load")!(table, content);
    }

    void AddChat(string groupId, Fields chat)
    {
        var team = chat.GetInt("t");
        var name = chat.Get<string>("n");
        var content = chat.Get<string>("c");
        GetGroupByGroupId(groupId)?.InsertChat(team, name, content);
        OnChatEvent?.Invoke(groupId, name, content, team);
    }

    /// <param name="groups">The changed groups by id. The value is null or false for a group that no longer exists.</param>
    void UpdateDisplayGroups(Fields groups, string text)
    {
        foreach (var (id, value) in groups)
        {
            if (!id.Contains(GroupFilterStr ?? "")) continue;
            if (value is not Fields group) GWGroups.Remove(id);
            else if (GWGroups.TryGetValue(id, out var known)) known.UpdateFrom(group);
            else GWGroups[id] = GWGroup.FromDictionary(group)!;
        }

        script.Tell("UpdateDisplayGroups_GW", text);
        OnGroupListUpdateEvent?.Invoke();
    }
}
