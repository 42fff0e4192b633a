namespace UIBinding;

/// <summary>A list whose rows alternate between two templates. Rows can only be added at the end.</summary>
public class VistaOddEvenItemCollectionBinding : ChildPerItemBinding
{
    [Stored] public string? oddTemplate;
    [Stored] public string? evenTemplate;

    protected override void OnItemInsert(int position, ItemContext item)
    {
        if (oddTemplate == null || evenTemplate == null) return;
        var template = PageMgr.PageLoader?.Invoke(position % 2 == 0 ? evenTemplate : oddTemplate);
        if (!template.Exists()) return;
        var view = AddView(template, position);
        view.Transform.LocalPosition = Vector3.Zero;
        view.Transform.LocalRotation = Quaternion.Identity;
        view.Transform.LocalScale = Vector3.One;
        view.SetContext(item, position);
    }
}
