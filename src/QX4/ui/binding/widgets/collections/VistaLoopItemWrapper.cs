namespace UIBinding;

/// <summary>Recycles views while a list is dragged. For jumps, as a scrollbar makes them, use <see cref="VistaLoopItemWrapperExtend"/>.</summary>
public sealed class VistaLoopItemWrapper : LoopItemWrapper
{
    protected override void OnValidate()
    {
        base.OnValidate();
        if (!ScrollRect.Exists()) ScrollRect = GetComponentInParent<ScrollRect>(includeInactive: true);
        if (Template.OrNull()?.Transform is RectTransform rect && rect.SizeDelta[Axis] != ItemSize[Axis]) Log.Error("循环列表的ItemSize和实际值不匹配", WorldObject);
    }
}
