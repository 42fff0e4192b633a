using System.Reflection;
using Zarn;

namespace UIMark;

/// <summary>Manages the handlers that decide which red dots are shown, and the templates of the dots.</summary>
/// <remarks><see cref="Init"/> must run before the first mark of a scene is enabled; lua/core/Marks.lua does that.</remarks>
public class MarkMgr : MonoSingletonAC<MarkMgr>
{
    /// <summary>The template names of the plain dot, the small numbered dot and the large numbered one.</summary>
    public static readonly IReadOnlyList<string> MarkPrefab = ["Prompt", "PromptNumTiny", "PromptNum"];

    public static readonly IReadOnlyList<string> MarkSprite = ["Prompt", "PromptGreen"];

    static readonly Dictionary<ConstMark, MarkHandler> visibleMethod = [];
    static readonly Dictionary<ConstMark, MarkHandler> recordMethod = [];

    public List<WorldObject?> defaultMark = [];
    public List<Sprite?> defaultSprite = [];

    /// <summary>Only used by scripts.</summary>
    public bool isVip;

    public static MarkStorage Storage => MarkStorage.Inst;

    /// <summary>Creates the manager and the store, without the scripts' handlers. Does nothing if a manager exists.</summary>
    public static void Init()
    {
        if (Exist) return;
        InitTagMethod();
        InitObject();
    }

    /// <summary>Removes all handlers and adds the manager's own methods with <see cref="MarkTagAttribute"/>.</summary>
    public static void InitTagMethod()
    {
        ClearHandlers();
        foreach (var method in typeof(MarkMgr).GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
            if (method.GetCustomAttribute<MarkTagAttribute>() is { } tag)
                Declare(tag.MarkId, tag.Record, mark => method.Invoke(Inst, [mark]));
    }

    /// <summary>Adds the visibility handler or the click handler of an id. Adding a second one of the same kind is an error.</summary>
    public static void Declare(ConstMark id, bool record, MarkHandler handler)
    {
        if ((record ? recordMethod : visibleMethod).TryAdd(id, handler)) return;
        var complaint = $"MarkTag[ConstMark.{id}]：重复了,查看一下";
        Log.Error(complaint);
        throw new ArgumentException(complaint);
    }

    /// <summary>The template of a mark; null if there is none or it wasn't loaded.</summary>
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

    /// <summary>Always false. Scripts can patch this method to skip marks.</summary>
    public static bool MarkSkipFlag(IMark mark) => false;

    /// <summary>Calls the visibility handler of the mark's id. Without one the mark doesn't change.</summary>
    public void MarkVisible(IMark mark) => visibleMethod.GetValueOrDefault(mark.Id)?.Invoke(mark);

    /// <summary>Calls the click handler of the mark's id. False if there is none.</summary>
    public bool RecordMark(IMark mark)
    {
        if (!recordMethod.TryGetValue(mark.Id, out var handler)) return false;
        handler(mark);
        return true;
    }

    public void BroadCastClicked(ConstMark clickedId) => BroadCastClicked((int)clickedId);

    /// <summary>Does nothing. Scripts can patch this method to react to clicks on marks.</summary>
    public void BroadCastClicked(int clickedId) { }

    /// <summary>Updates the marks with these ids.</summary>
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
        visibleMethod.Clear();
        recordMethod.Clear();
    }
}
