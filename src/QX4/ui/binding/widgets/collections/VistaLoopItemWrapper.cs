namespace UIBinding;

/// <summary>Recycles item views while a list is dragged. For jumps, such as those of a scroll bar, use <see cref="VistaLoopItemWrapperExtend"/>.</summary>
public sealed class VistaLoopItemWrapper : LoopItemWrapper
{
    protected override void OnValidate()
    {
        base.OnValidate();
        if (!ScrollRect.Exists()) ScrollRect = GetComponentInParent<ScrollRect>(includeInactive: true);
        if (Template.OrNull()?.Transform is RectTransform rect && rect.SizeDelta[Axis] != ItemSize[Axis]) Log.Error("循环列表的ItemSize和实际值不匹配", WorldObject);
    }
}
