namespace UIBinding;

/// <summary>Base of bindings that show each list item as a child of their object, which can't have other children.</summary>
public abstract class ChildPerItemBinding : ItemCollectionBinding
{
    protected override void OnItemRemove(int position)
    {
        if (position >= 0 && position < Transform.ChildCount) Engine.DestroyNow(Transform.Child(position).WorldObject);
    }

    protected override void OnItemsClear()
    {
        for (var position = Transform.ChildCount - 1; position >= 0; position--) OnItemRemove(position);
    }

    /// <summary>Creates a view as the last child. It has no context yet.</summary>
    protected ItemModelView AddView(WorldObject template, int position)
    {
        template.GetOrAddComponent<ItemModelView>(); // before the copy's bindings look for their model view
        var copy = Engine.Instantiate(template, Transform);
        copy.Name = $"{template.Name}_{position}";
        return copy.GetComponent<ItemModelView>()!;
    }
}
