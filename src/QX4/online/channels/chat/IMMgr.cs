using System.Globalization;
using Fields = System.Collections.Generic.Dictionary<string, object?>;

namespace Zarn.Realtime;

/// <summary>
/// The player's conversations with friends and the team. Messages come from the realtime server. The newest of each conversation are saved in a file,
/// and the scripts are notified of all of them.
/// </summary>
public class IMMgr : MonoSingleton<IMMgr>
{
    /// <summary>The number of messages per conversation that are loaded at the start.</summary>
    const int FirstMessages = 20;

    /// <summary>If there are more messages than fit into a reply, the reply has at least this many.</summary>
    const int ShortestPage = 10;

    /// <summary>Receives each batch of messages: the conversation, the messages, and whether they are new. The scripts set it.</summary>
    public Action<int, List<Message>, bool>? LuaMergeMsg;

    /// <summary>The messages in memory by conversation, oldest first.</summary>
    public Dictionary<int, List<Message>> AllMsgs = [];

    /// <summary>The time of the newest message in memory by conversation, in Unix seconds.</summary>
    public Dictionary<int, long> lastConvTm = [];

    readonly Dictionary<int, int> unreadMsgCount = [];
    readonly Dictionary<int, long> minMsgId = [];
    bool inited;

    /// <summary>Loads the conversations of the signed-in player, once until he signs out.</summary>
    public void Init()
    {
        if (inited) return;
        RunLua("require('chat.LuaIMMgr')");
        RunLua("LuaIMMgr:Init()");
        GetLocalMsg();
        inited = true;
    }

    public void Logout()
    {
        inited = false;
        AllMsgs.Clear();
        unreadMsgCount.Clear();
        minMsgId.Clear();
        RunLua("LuaIMMgr:Logout()");
    }

    public void GetLocalMsg()
    {
        foreach (var convId in GetAllConvIds())
        {
            var store = GetZarnMessage(convId);
            MergeMsg(convId, [.. store.MsgList.Take(FirstMessages)], isNewMsg: false);
            (minMsgId[convId], unreadMsgCount[convId]) = (store.MinMsgId, store.UnReadMsgCount);
            RunLua(FormattableString.Invariant($"LuaIMMgr.UnreadMsgCount[{convId}] = checkint({store.UnReadMsgCount})"));
        }
    }

    /// <summary>Requests new messages in all conversations.</summary>
    public void SyncAllMsg()
    {
        var convIds = GetAllConvIds();
        if (convIds.Count > 0) Sync().Forget();

        async Task Sync()
        {
            var localIds = convIds.Distinct().ToDictionary(NameOf, convId => (object?)GetLocalId(convId));
            var reply = await Run("SyncConvsMsg", new() { ["conv"] = localIds });
            if (reply is not { Success: true } || !reply.TryGetValue("data", out var data)) return;
            await ProcessConvs(data as Fields, isNewMsg: true);
            foreach (var convId in convIds) BroadcastUpdate(convId, isNew: false);
        }
    }

    /// <summary>Loads messages that are older than the given one, from the file or else from the server.</summary>
    public void LoadLocalMsg(int convId, long msgId)
    {
        if (GetMinMsgId(convId) >= msgId) return;
        var stored = GetZarnMessage(convId).MsgList;
        MergeMsg(convId, stored, isNewMsg: false);
        if (stored.Exists(message => message.id < msgId)) BroadcastUpdate(convId, isNew: false);
        else GetMoreMsg(convId, msgId).Forget();
    }

    /// <summary>Marks a conversation as read.</summary>
    public void ReadConv(int convId)
    {
        var store = GetZarnMessage(convId);
        store.UnReadMsgCount = unreadMsgCount[convId] = 0;
        CacheFile.Save(GetRecordFileName(convId), store);
        RunLua(FormattableString.Invariant($"LuaIMMgr.UnreadMsgCount[{convId}] = 0"));
    }

    /// <summary>The lowest message id that the server has; 0 while it is unknown.</summary>
    public long GetMinMsgId(int convId) => minMsgId.GetValueOrDefault(convId);

    /// <summary>Requests new messages in one conversation.</summary>
    public async Task<CommandResult?> SyncMsg(int convId)
    {
        var reply = await Run("SyncConvMsg", new() { ["convId"] = convId, ["localId"] = GetLocalId(convId) });
        if (reply is not { Success: true } || !reply.TryGetValue("data", out var data)) return reply;
        await ProcessConvs(data as Fields, isNewMsg: true);
        BroadcastUpdate(convId, isNew: true);
        return reply;
    }

    /// <summary>Requests messages that are older than the given one.</summary>
    public async Task<CommandResult?> GetMoreMsg(int convId, long lastMsgId)
    {
        var reply = await AskForOlder(convId, lastMsgId);
        if (reply is { Success: true }) await ProcessConvs(reply.FindObject("data"), isNewMsg: false);
        return reply;
    }

    /// <summary>Adds messages to those in memory and notifies the scripts.</summary>
    public void MergeMsg(int convId, List<Message>? msgs, bool isNewMsg)
    {
        if (msgs is not { Count: > 0 }) return;
        if (!AllMsgs.TryGetValue(convId, out var held)) held = AllMsgs[convId] = [];
        var heldIds = held.Select(message => message.id).ToHashSet();
        held.AddRange(msgs.Where(message => heldIds.Add(message.id)));
        held.Sort((a, b) => a.id.CompareTo(b.id));
        lastConvTm[convId] = held[^1].CreateAt;
        if (isNewMsg) unreadMsgCount[convId] = unreadMsgCount.GetValueOrDefault(convId) + msgs.Count;
        LuaMergeMsg?.Invoke(convId, msgs, isNewMsg);
    }

    protected override void Construct() => RealtimeMgr.OnCommandReceived += ProcessCmdInMainThread;

    protected override void Release() => RealtimeMgr.OnCommandReceived -= ProcessCmdInMainThread;

    static Task<CommandResult?> Run(string command, Fields arguments) => RealtimeMgr.Inst.Realtime.RunCommandAsync(command, arguments);

    static Task<CommandResult?> AskForOlder(int convId, long msgId) => Run("GetMoreMsg", new() { ["convId"] = convId, ["msgId"] = msgId });

    static void RunLua(string code) => LunoEnvManager.Inst.Env.Run(code);

    static string NameOf(int convId) => convId.ToString(CultureInfo.InvariantCulture);

    static void BroadcastUpdate(int convId, bool isNew) => Messenger<int, bool>.Broadcast("UpdateConvMsg", convId, isNew, MessengerMode.DontRequireListener);

    static string GetRecordFileName(int convId) => $"im_record_{RealtimeMgr.Inst.ClientId}_{NameOf(convId)}.json";

    /// <summary>Reads a conversation's file.</summary>
    static ZarnMessage GetZarnMessage(int convId) => CacheFile.Load<ZarnMessage>(GetRecordFileName(convId)) ?? new() { ConvId = convId };

    /// <summary>The ids of all conversations: those with friends, then that of the team.</summary>
    static List<int> GetAllConvIds()
    {
        var env = LunoEnvManager.Inst.Env;
        var convIds = (Json.Parse(env.Get<string>("ProfileMgr.FriendSysProfile.ConvIdsJson")) as List<object?> ?? [])
            .ConvertAll(convId => Convert.ToInt32(convId, CultureInfo.InvariantCulture));
        if (env.Get<bool>("UserProfile.InTeam") && env.Get<int>("ProfileMgr.TeamProfile.ConvId") is var team and not 0) convIds.Add(team);
        return convIds;
    }

    /// <summary>The newest message that the player has. Everything between it and the oldest in the file is there too.</summary>
    long GetLocalId(int convId) => Math.Max(GetZarnMessage(convId).GetLocalId(), AllMsgs.GetValueOrDefault(convId) is [.., var newest] ? newest.id : 0);

    /// <param name="data">A reply's conversations by id.</param>
    async Task ProcessConvs(Fields? data, bool isNewMsg)
    {
        foreach (var (name, value) in data ?? [])
        {
            if (value is not Fields conversation) continue;
            var convId = int.Parse(name, CultureInfo.InvariantCulture);
            var messages = ReadMessages(conversation);
            if (isNewMsg) messages = await AddMissed(convId, messages);
            if (!this.Exists()) return; // the player has signed out meanwhile, and the next one's files are not for these messages
            if (messages != null) ProcessMsgs(messages, conversation.GetLong("minMsgId"), convId, isNewMsg);
        }
    }

    /// <summary>
    /// Completes a reply with new messages. If there are many, the server sends only the latest. This asks for those between them and the ones the
    /// player has, because nobody would do so later.
    /// </summary>
    /// <returns>Null when the connection is lost. The next login asks for all of them again.</returns>
    async Task<List<Message>?> AddMissed(int convId, List<Message> messages)
    {
        if (!this.Exists() || messages.Count < ShortestPage) return messages;
        var (localId, oldest) = (GetLocalId(convId), messages.Min(message => message.id));
        if (localId == 0) return messages; // the player scrolls back from here
        while (oldest > localId)
        {
            if (messages.Count >= ZarnMessage.maxMsgCntInLocal)
            {
                AllMsgs.Remove(convId); // the file drops the old ones as well, and the player scrolls back from here
                break;
            }

            var reply = await AskForOlder(convId, oldest);
            if (!this.Exists() || !RealtimeMgr.Inst.IsLogin) return null;
            var older = reply?.FindObject("data")?.GetValueOrDefault(NameOf(convId)) is Fields conversation ? ReadMessages(conversation) : [];
            older.RemoveAll(message => message.id >= oldest);
            if (older.Count == 0) break;
            oldest = older.Min(message => message.id);
            messages.AddRange(older.Where(message => message.id > localId));
        }

        return messages;
    }

    static List<Message> ReadMessages(Fields conversation) => (conversation.GetValueOrDefault("msgs") as List<object?> ?? []).ConvertAll(ReadMessage);

    /// <exception cref="InvalidDataException">It is no object with all that a message has.</exception>
    static Message ReadMessage(object? entry) =>
        entry is Fields raw && raw.GetValueOrDefault("id") is long id && raw.ContainsKey("from") && raw.GetValueOrDefault("data") is string content
        && raw.GetValueOrDefault("timestamp") is long createAt
            ? new Message(id, raw.GetInt("from"), content, createAt)
            : throw new InvalidDataException("A message lacks its id, sender, text or time.");

    /// <param name="minMsgId">The lowest message id on the server; 0 if the reply doesn't contain it.</param>
    void ProcessMsgs(List<Message> messages, long minMsgId, int convId, bool isNewMsg)
    {
        SaveMsgs(messages, minMsgId, convId, isNewMsg);
        if (minMsgId != 0) this.minMsgId[convId] = minMsgId;
        MergeMsg(convId, messages, isNewMsg);
    }

    /// <summary>Adds messages to the conversation's file, and removes those from the list that the player had already.</summary>
    void SaveMsgs(List<Message> messages, long minMsgId, int convId, bool isNewMsg)
    {
        var store = GetZarnMessage(convId);
        var (newestStored, held) = (store.GetLocalId(), AllMsgs.GetValueOrDefault(convId) ?? []);
        store.MsgList.AddRange(held.Where(message => message.id > newestStored)); // they could not be saved when they came
        var knownIds = store.MsgList.Concat(held).Select(message => message.id).ToHashSet();
        messages.RemoveAll(message => !knownIds.Add(message.id));
        store.MsgList.AddRange(messages);
        if (minMsgId != 0) store.MinMsgId = minMsgId;
        if (isNewMsg) store.UnReadMsgCount += messages.Count;
        store.Save2File(GetRecordFileName(convId));
    }

    void ProcessCmdInMainThread(Fields push, string text)
    {
        if ("syncMsg".Equals(push["cmd"] as string, StringComparison.OrdinalIgnoreCase) && push.Get<int>("convId") is var convId and not 0) SyncMsg(convId).Forget();
    }
}
