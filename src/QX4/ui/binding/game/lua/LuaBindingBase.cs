namespace UIBinding;

/// <summary>
/// Declares a binding in the template of a Lua page: which member of the page's model a widget shows, and how. It doesn't bind anything itself. When
/// the template is loaded, it adds the corresponding compiled binding, its twin, and copies its settings to that.
/// </summary>
public abstract class LuaBindingBase : SceneBehaviour
{
    [Stored] public string? Path;

    /// <summary>The member of the page's script to which the <see cref="Widget"/> is assigned.</summary>
    [Stored] public string luaMemberName = "";

    /// <summary>The script with that member, which is always the nearest one above. It is only information for authors.</summary>
    [Stored] public string luaScriptPath = "";

    /// <summary>The compiled binding. Copies of a template contain it already.</summary>
    [Stored] public SceneBehaviour? Twin { get; private set; }

    /// <summary>The widget on the object: a control, or else a graphic, or else the object itself.</summary>
    public virtual object? Widget => (object?)GetComponent<Selectable>().OrNull() ?? (object?)GetComponent<Graphic>().OrNull() ?? WorldObject;

    /// <summary>The commands that the binding calls itself, without a twin.</summary>
    internal virtual IEnumerable<string> Commands => [];

    /// <summary>The class of the twin. It gets the value of each stored member with the same name or short name.</summary>
    protected virtual Type? TwinType => null;

    /// <summary>Gives a script the widgets that are declared for it on and below an object.</summary>
    internal static void HandOut(WorldObject root, LuaTable script)
    {
        foreach (var component in root.Components)
        {
            if (component is LuaBindingBase { luaMemberName: not "" } declaration) script.Set(declaration.luaMemberName, declaration.Widget);
            if (component is LuaInterfaceBinding list) list.BindObjects.ForEach(part => script.Set(part.Name, part));
        }

        if (root.GetComponent<LuaPartBinding>().OrNull()?.HasScript != true) HandOutBelow(root.Transform, script);
    }

    private protected static void HandOutBelow(Transform parent, LuaTable script)
    {
        for (var i = 0; i < parent.ChildCount; i++) HandOut(parent.Child(i).WorldObject, script);
    }

    /// <summary>Sets members of the twin that have another type or meaning.</summary>
    protected virtual void Configure(SceneBehaviour twin) { }

    protected override void OnValidate()
    {
        if (TwinType == null || string.IsNullOrEmpty(Path) && NeedsPath(TwinType)) return;
        if (!Twin.Exists()) Twin = (SceneBehaviour)WorldObject.AddComponent(TwinType);
        CopySettingsTo(Twin);
        Configure(Twin);
        (Twin as BaseBinding).OrNull()?.Validate();
    }

    protected void CopySettingsTo(SceneBehaviour twin)
    {
        foreach (var own in StoredMember.Of(GetType()))
            if (StoredMember.Find(twin.GetType(), own.ShortName ?? own.Name) is { } theirs && Converted(own.Get(this), theirs.Type) is { } value)
                theirs.Set(twin, value);
    }

    /// <summary>Calls a command of the nearest model.</summary>
    protected void Run(string command) => GetComponentInParent<ModelView>(includeInactive: true).OrNull()?.FindAction(command)?.Invoke();

    /// <summary>True if a twin needs a path. A text binding can do without: it shows the texts that its format names.</summary>
    bool NeedsPath(Type twin)
    {
        if (typeof(TextBinding).IsAssignableFrom(twin)) return StoredMember.Find(GetType(), "Format")?.Get(this) is not string format || !format.Contains('$');
        return typeof(SingleBinding).IsAssignableFrom(twin) || typeof(CommandBinding).IsAssignableFrom(twin);
    }

    /// <summary>Converts a value for a stored member. Null leaves the member's default.</summary>
    static object? Converted(object? value, Type type) => value switch
    {
        _ when type.IsInstanceOfType(value) => value,
        Enum when type.IsEnum => Enum.ToObject(type, value),
        double number when type == typeof(float) => (float)number,
        Array when type.IsGenericType => Activator.CreateInstance(type, value),
        _ => null,
    };
}
