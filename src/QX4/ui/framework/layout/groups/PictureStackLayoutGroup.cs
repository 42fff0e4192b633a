/// <summary>Base of stacks of pictures and texts. Pictures keep their size; the group resizes everything else.</summary>
public abstract class PictureStackLayoutGroup : StackLayoutGroup
{
    /// <summary>Children with a component of exactly one of these types keep their size.</summary>
    public List<Type> types = [typeof(Image), typeof(VistaExtend.AdvancedImage)];

    /// <summary>True if the group sets the child's size.</summary>
    public bool IsNeedLockTransform(RectTransform child)
    {
        var components = child.WorldObject.Components;
        for (var i = 0; i < components.Count; i++)
            if (types.Contains(components[i].GetType()))
                return false;

        return true;
    }

    protected abstract float PictureSize(RectTransform child, int axis);

    protected sealed override bool IsControlledChild(RectTransform child, int axis) => IsNeedLockTransform(child);

    protected sealed override WantedSize GetChildSizes(RectTransform child, int axis) => child.GetComponent<Image>().Exists()
        ? WantedSize.Exactly(PictureSize(child, axis)) with { Flexible = LayoutSizes.Flexible(child, axis) }
        : WantedSize.Of(child, axis);
}
