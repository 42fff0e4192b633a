namespace UIBinding;

/// <summary>The root of a page or widget. All bindings below it show the same context.</summary>
[ExecutionOrder(StepOrder.First)]
public sealed class RootModelView : ModelView
{
    /// <summary>The context until another one is set.</summary>
    [Stored] public SceneBehaviourContext? DefaultContext;

    /// <summary>Sets the context. Existing bindings keep the members that they have found.</summary>
    /// <param name="rewrite">True also replaces a context that was set before.</param>
    public void SetContext(IContext context, bool rewrite = false)
    {
        if (rewrite || Context == null) Context = context;
    }

    /// <summary>The bindings on an object and its descendants, except for those below other model views.</summary>
    public static BaseBinding[] GetBindings(WorldObject root)
    {
        var bindings = new List<BaseBinding>();
        Collect(root);
        return [.. bindings];

        void Collect(WorldObject place)
        {
            bindings.AddRange(place.Components.OfType<BaseBinding>());
            for (var i = 0; i < place.Transform.ChildCount; i++)
                if (place.Transform.Child(i).WorldObject is var child && !child.GetComponent<ModelView>().Exists())
                    Collect(child);
        }
    }

    /// <summary>Stores references to this view in the template's bindings, which saves them the search at run time.</summary>
    public void SetValueInEditor()
    {
        foreach (var binding in GetBindings(WorldObject))
            if (!binding.Climbs)
                binding.ModelView = binding.Enabled ? this : null;
    }

    protected override void OnValidate() => SetValueInEditor();

    protected override void OnCreated()
    {
        if (DefaultContext.Exists()) SetContext(DefaultContext);
    }
}
