namespace UIBinding;

/// <summary>
/// A part of a page that may have a script of its own, made like a page's from the module "page." + its class name. The bindings
/// on and below its object then show that script's model. The script's hooks are <c>OnCreate</c> and <c>OnDestroy</c>.
/// </summary>
public abstract class LuaPartBinding : LuaBindingBase
{
    LuaTable? script;

    public RootModelView? View => GetComponent<RootModelView>();

    /// <summary>Whether its page is closing.</summary>
    public bool Dismissing => GetComponentInParent<AbstractPage>(includeInactive: true).OrNull()?.Dismissing == true;

    /// <summary>The page gets the script, where there is one.</summary>
    public override object? Widget => HasScript ? Script : WorldObject;

    internal virtual bool HasScript => !string.IsNullOrEmpty(ScriptName);

    internal abstract string? ScriptName { get; }

    LuaTable Script => script ??= LuaPage.NewScript(ScriptName!, this);

    /// <summary>Makes the part's objects, once its model is there.</summary>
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
