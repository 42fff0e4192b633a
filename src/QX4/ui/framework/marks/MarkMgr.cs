using System.Reflection;
using Zarn;

namespace UIMark;

/// <summary>Holds the handlers that decide which red dots show, and the templates that the dots share.</summary>
/// <remarks><see cref="Init"/> must run before the first mark of a scene is enabled; lua/core/Marks.lua does that.</remarks>
public class MarkMgr : MonoSingletonAC<MarkMgr>
{
    /// <summary>The plain dot, the small numbered one and the large numbered one.</summary>
    public static readonly IReadOnlyList<string> MarkPrefab = ["Prompt", "PromptNumTiny", "PromptNum"];

    public static readonly IReadOnlyList<string> MarkSprite = ["Prompt", "PromptGreen"];

    static readonly Dictionary<ConstMark, MarkHandler> VisibleMethod = [];
    static readonly Dictionary<ConstMark, MarkHandler> RecordMethod = [];

    public List<WorldObject?> defaultMark = [];
    public List<Sprite?> defaultSprite = [];

    /// <summary>For scripts.</summary>
    public bool isVip;

    public static MarkStorage Storage => MarkStorage.Inst;

    /// <summary>Creates the manager and the store, without handlers from scripts. Does nothing when a manager exists.</summary>
    public static void Init()
    {
        if (Exist) return;
        InitTagMethod();
        InitObject();
    }

    /// <summary>Forgets all handlers, and declares the manager's own tagged methods.</summary>
    public static void InitTagMethod()
    {
        ClearHandlers();
        foreach (var method in typeof(MarkMgr).GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
            if (method.GetCustomAttribute<MarkTagAttribute>() is { } tag)
                Declare(tag.MarkId, tag.Record, mark => method.Invoke(Inst, [mark]));
    }

    /// <summary>Adds the visibility handler of an id, or its record handler. A second one of a kind is an error.</summary>
    public static void Declare(ConstMark id, bool record, MarkHandler handler)
    {
        if ((record ? RecordMethod : VisibleMethod).TryAdd(id, handler)) return;
        var complaint = $"MarkTag[ConstMark.{id}]：重复了,查看一下";
        Log.Error(complaint);
        throw new ArgumentException(complaint);
    }

    /// <summary>Null for a kind without a template, or one that was not loaded.</summary>
    public static WorldObject? GetMarkGo(MarkType typ, MarkStatus status)
    {
        if (typ is not (MarkType.Point or MarkType.PointNum)) return null;
        var index = typ == MarkType.Point ? 0 : status == MarkStatus.Tiny ? 1 : 2;
        return Host.IsPlaying ? Inst.defaultMark.ElementAtOrDefault(index) : Loader.UIPrefabLoader(MarkPrefab[index]);
    }

    public static Sprite? GetMarkSprite(MarkStatus status)
    {
        var index = status == MarkStatus.Green ? 1 : 0;
        return Host.IsPlaying ? Inst.defaultSprite.ElementAtOrDefault(index) : Loader.SpriteLoader(MarkSprite[index]);
    }

    /// <summary>A hook for scripts to patch.</summary>
    public static bool MarkSkipFlag(IMark mark) => false;

    /// <summary>Lets the handler of the mark's id show or hide it. Without one the mark stays as it is.</summary>
    public void MarkVisible(IMark mark) => VisibleMethod.GetValueOrDefault(mark.Id)?.Invoke(mark);

    /// <summary>Runs the record handler of the mark's id; false when there is none.</summary>
    public bool RecordMark(IMark mark)
    {
        if (!RecordMethod.TryGetValue(mark.Id, out var handler)) return false;
        handler(mark);
        return true;
    }

    public void BroadCastClicked(ConstMark clickedId) => BroadCastClicked((int)clickedId);

    /// <summary>A hook for scripts to patch: a click on a mark was recorded.</summary>
    public void BroadCastClicked(int clickedId) { }

    /// <summary>Refreshes the marks with these ids.</summary>
    public void BroadCastRefreshParent(List<int>? parentIds)
    {
        if (parentIds != null) Messenger<List<int>>.Broadcast(MessengerName.MSG_RefrehMarkItem, parentIds);
    }

    public void BroadCastRefreshParent(ConstMark[]? parentIds) => BroadCastRefreshParent(parentIds?.Select(id => (int)id).ToList());

    public void BroadCastToAll() => Messenger.Broadcast(MessengerName.MSG_RefreshAllMark);

    protected override void Construct() { }

    protected override void Release() { }

    static void InitObject()
    {
        var manager = new WorldObject("MarkMgr").AddComponent<MarkMgr>();
        if (!MarkStorage.Exist) manager.WorldObject.AddComponent<MarkStorage>();
        manager.defaultMark.AddRange(MarkPrefab.Select(name => Loader.UIPrefabLoader(name)));
        manager.defaultSprite.AddRange(MarkSprite.Select(name => Loader.SpriteLoader(name)));
    }

    [ResetState]
    static void ClearHandlers()
    {
        VisibleMethod.Clear();
        RecordMethod.Clear();
    }
}
