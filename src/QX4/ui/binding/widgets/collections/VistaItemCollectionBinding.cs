namespace UIBinding;

/// <summary>Creates a copy of a template for each list item. A layout group on the same object arranges them.</summary>
public class VistaItemCollectionBinding : ChildPerItemBinding
{
    /// <summary>Where a new view waits for the layout.</summary>
    static readonly Vector3 outOfSight = new(50000, 50000, 0);

    /// <summary>Loads the template named by <see cref="TemplatePath"/>.</summary>
    public static Func<string, WorldObject?>? PrefabLoader;

    [Stored] public Vector3 LocalScale = Vector3.One;
    [Stored] public WorldObject? Template;

    /// <summary>The template's name, used if <see cref="Template"/> isn't set.</summary>
    [Stored] public string? TemplatePath;

    /// <summary>A note for authors.</summary>
    [Stored] public string? ClassName;

    protected override void OnItemInsert(int position, ItemContext item)
    {
        if (!Template.Exists() && !string.IsNullOrEmpty(TemplatePath)) Template = PrefabLoader?.Invoke(TemplatePath);
        if (!Template.Exists())
        {
            Log.Error("Template is Null", WorldObject);
            return;
        }

        var view = AddView(Template, position);
        view.Transform.LocalScale = LocalScale;
        view.Transform.LocalPosition = outOfSight;
        view.Transform.SiblingIndex = position;
        view.SetContext(item, position);
    }

    [ResetState]
    static void Reset() => PrefabLoader = null;
}
