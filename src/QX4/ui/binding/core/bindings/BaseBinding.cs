namespace UIBinding;

/// <summary>Connects a widget to a member of the context above it, either when it is created or, if the context comes later, before its first frame.</summary>
public abstract partial class BaseBinding : SceneBehaviour, IBinding
{
    /// <summary>Set it for members that worker threads change.</summary>
    [Stored] public bool NeedDispatchToMainThread;

    [Stored] public ModelView? ModelView;

    public bool IsModeViewFound;
    public bool IsPropertyFound;

    /// <summary>True while the binding writes its own property.</summary>
    protected bool IgnoreChanges;

    protected RootModelView? RootModelView;

    bool hasClimbed;

    internal bool Binded { get; private set; }

    /// <summary>True if the path began with '/', so that the binding belongs to an outer model view.</summary>
    internal bool Climbs => hasClimbed || this is SingleBinding { Path: ['/', ..] } or CommandBinding { Path: ['/', ..] };

    public virtual void OnContextChange() => UpdateBinding();

    /// <summary>Finds and observes the bound members, and sets <see cref="IsPropertyFound"/>.</summary>
    public abstract void Bind();

    public abstract void Unbind();

    /// <summary>Shows the current value.</summary>
    public virtual void OnChange(bool forceChange) { }

    internal void UpdateBinding()
    {
        Unbind();
        Bind();
        if (!IsPropertyFound) return;
        OnChange(false);
        Binded = true;
    }

    internal void Validate() => OnValidate();

    protected override void OnCreated()
    {
        FindWidgets();
        UpdateBinding();
    }

    protected override void OnStart()
    {
        if (IsPropertyFound) return;
        UpdateBinding();
        if (!IsPropertyFound) OnChange(false);
        Binded = true;
    }

    protected override void OnDestroyed() => Unbind();

    /// <summary>Finds the widgets that the template hasn't set on the binding's own object: see <see cref="FindWidget"/>.</summary>
    protected virtual void FindWidgets() { }

    protected void FindWidget<T>(ref T? widget) where T : class
    {
        if (!widget.Exists()) widget = GetComponent<T>();
    }

    /// <summary>Writes the player's input to the model without updating the widget.</summary>
    protected void WriteBack(Action write)
    {
        IgnoreChanges = true;
        try
        {
            write();
        }
        finally
        {
            IgnoreChanges = false;
        }
    }

    /// <summary>Reports an empty path in a template; otherwise computes the name of the field that it refers to.</summary>
    protected void ValidatePath(ref string path, ref string processedPath, string name = "Path")
    {
        if (path == "") Log.Error($"{name} Is Null \n{Utils.GetDisplayHierarchy(Transform)}", WorldObject);
        else if (!Host.IsPlaying) ProcessPath(ref path, ref processedPath);
    }

    protected static void ProcessPath(ref string path, ref string processedPath)
    {
        path = path.Trim();
        if (!path.Contains(BindingCore.PropertySeparator)) processedPath = $"_private{path.TrimStart('/')}Property";
    }

    /// <summary>The model view at which a path starts: the nearest one, or one level higher for each leading '/', which is removed from the path.</summary>
    protected ModelView? GetModelView(ref string path)
    {
        if (path == "")
        {
            IsModeViewFound = false;
            return null;
        }

        if (!ModelView.Exists())
        {
            ModelView = GetComponentInParent<ModelView>(includeInactive: true);
            hasClimbed = path.StartsWith('/');
            for (; ModelView.Exists() && path.StartsWith('/'); path = path[1..]) ModelView = Utils.GetParentComponent<ModelView>(ModelView.Transform);
        }

        IsModeViewFound = ModelView.Exists();
        RootModelView = ModelView.Exists() ? ModelView.GetComponentInParent<RootModelView>(includeInactive: true) : null;
        return ModelView;
    }

    /// <summary>The property at a path; null, with an error in the log, if it has another type.</summary>
    protected T? FillProperty<T>(ref string path, string? processedPath) where T : Property
    {
        var found = GetModelView(ref path).OrNull()?.FindProperty(path, processedPath);
        if (found is null or T) return found as T;
        Log.Error($"path : {path} , processedPath : {processedPath} {found.GetType().Name} Property Found But Not UIBinding Property {typeof(T).Name}", WorldObject);
        return null;
    }
}
