namespace UIBinding;

/// <summary>A model that is a component beside its model view, for widgets outside pages.</summary>
public class VistaMonoContext : SceneBehaviourContext
{
    RootModelView? _view;

    /// <summary>None, with an error, when there is none on its object.</summary>
    public RootModelView? View
    {
        get
        {
            if (!_view.Exists()) _view = GetComponent<RootModelView>();
            if (!_view.Exists()) Log.Error("RootModelView not exit", WorldObject);
            return _view.OrNull();
        }
    }

    protected override void OnCreated() => View.OrNull()?.SetContext(this);
}
