namespace UIBinding;

/// <summary>
/// Base of parts of a page that can have their own script. Like a page's script, it comes from the module "page." + its class name. The bindings on
/// and below the part's object then show that script's model. The script's callbacks are <c>OnCreate</c> and <c>OnDestroy</c>.
/// </summary>
public abstract class LuaPartBinding : LuaBindingBase
{
    LuaTable? script;

    public RootModelView? View => GetComponent<RootModelView>();

    /// <summary>True while the page is closing.</summary>
    public bool Dismissing => GetComponentInParent<AbstractPage>(includeInactive: true).OrNull()?.Dismissing == true;

    /// <summary>The value that the page's script receives: the part's script if it has one, otherwise the object.</summary>
    public override object? Widget => HasScript ? Script : WorldObject;

    internal virtual bool HasScript => !string.IsNullOrEmpty(ScriptName);

    internal abstract string? ScriptName { get; }

    LuaTable Script => script ??= LuaPage.NewScript(ScriptName!, this);

    /// <summary>Creates the part's objects. Called when its model exists.</summary>
    protected virtual void Build() { }

    protected override void OnValidate()
    {
        if (HasScript) WorldObject.GetOrAddComponent<RootModelView>().SetValueInEditor();
    }

    protected override void OnCreated()
    {
        var own = HasScript ? Script : null;
        Build();
        if (own == null) return;
        HandOutBelow(Transform, own);
        Call("OnCreate");
    }

    protected override void OnDestroyed()
    {
        Call("OnDestroy");
        script = null;
    }

    void Call(string hook) => script?.Get<Action<LuaTable>>(hook)?.Invoke(script);
}
