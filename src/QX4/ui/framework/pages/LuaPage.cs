using UIBinding;

/// <summary>A page written in Lua. The module "page." + its name creates an object with a function for each callback.</summary>
/// <remarks>A script that fails leaves the page as it is and tells the player: see <see cref="ErrorPage"/>.</remarks>
public class LuaPage : AbstractPage
{
    Action<LuaTable, float>? update;
    Action? runUpdate;

    /// <summary>The script's object for this page.</summary>
    public LuaTable? Script { get; private set; }

    /// <summary>The object by which scripts know a page: its Lua object if it has one, otherwise the component.</summary>
    public static object? ScriptOf(AbstractPage? page) => page is LuaPage { Script: { } script } ? script : page.OrNull();

    public static PageParam? ParamOf(Dictionary<string, object?>? values)
    {
        if (values == null) return null;
        var param = new PageParam(values.Count);
        foreach (var (key, value) in values) param[key] = value;
        return param;
    }

    /// <summary>The first descendant with this name, active or not. Throws if there is none.</summary>
    public Transform Find(string name) => FindBelow(Transform, name).OrNull() ?? throw new ArgumentException($"{PageNameOrOwn} has no part \"{name}\".");

    /// <summary>A component of the first descendant with this name. Throws if there is none.</summary>
    public Component Part(string name, Type type) =>
        Find(name).WorldObject.GetComponent(type).OrNull() ?? throw new ArgumentException($"{PageNameOrOwn}: \"{name}\" has no {type.Name}.");

    /// <summary>Calls the script's function. Without one, pop-ups close and other pages stay open.</summary>
    public override void OnTapClose()
    {
        if (Script?.Get<Action<LuaTable>>(nameof(OnTapClose)) != null) Call(nameof(OnTapClose));
        else if (PageType == PageType.PopPage) base.OnTapClose();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Try(() =>
        {
            Script = NewScript(Name, this);
            LuaBindingBase.HandOut(WorldObject, Script);
            update = Script.Get<Action<LuaTable, float>>("Update");
        });
    }

    protected override void OnUpdate()
    {
        if (update != null && !Try(runUpdate ??= () => update!(Script!, Time.UnscaledDelta))) update = null;
    }

    protected override void OnCreate() => Call(nameof(OnCreate));

    protected override void OnBringIn() => Call(nameof(OnBringIn));

    protected override void OnFinishBringIn() => Call(nameof(OnFinishBringIn));

    protected override void OnRefresh() => Call(nameof(OnRefresh));

    protected override void OnDismiss() => Call(nameof(OnDismiss));

    protected override void OnFinishDismiss() => Call(nameof(OnFinishDismiss));

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Call("OnDestroy");
        Script = null;
    }

    string PageNameOrOwn => PageName == "" ? Name : PageName;

    /// <summary>Makes an object of the class that the module "page." + name returns.</summary>
    internal static LuaTable NewScript(string name, Component host)
    {
        var module = LunoEnvManager.Inst.Env.Get<Func<string, LuaTable>>("require")!($"page.{name}");
        return module.Get<Func<LuaTable, Component, LuaTable>>("new")!(module, host);
    }

    internal static Transform? FindBelow(Transform place, string name)
    {
        if (place.Find(name) is var direct && direct.Exists()) return direct;
        for (var i = 0; i < place.ChildCount; i++)
            if (FindBelow(place.Child(i), name) is var deeper && deeper.Exists())
                return deeper;

        return null;
    }

    void Call(string hook) => Try(() => Script?.Get<Action<LuaTable>>(hook)?.Invoke(Script));

    bool Try(Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception error)
        {
            Log.Exception(error, WorldObject);
            ErrorPage.Show(error.Message);
            return false;
        }
    }
}
