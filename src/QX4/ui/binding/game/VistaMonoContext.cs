namespace UIBinding;

/// <summary>Base of models for widgets outside pages. The component is on the same object as the model view.</summary>
public class VistaMonoContext : SceneBehaviourContext
{
    RootModelView? view;

    /// <summary>The model view on the same object. Null, with an error in the log, if there is none.</summary>
    public RootModelView? View
    {
        get
        {
            if (!view.Exists()) view = GetComponent<RootModelView>();
            if (!view.Exists()) Log.Error("RootModelView not exit", WorldObject);
            return view.OrNull();
        }
    }

    protected override void OnCreated() => View.OrNull()?.SetContext(this);
}
