namespace OrrinEngine;

/// <summary>Calls delegates for the pointer and selection events of its object. Events without an entry go on to the objects above.</summary>
public sealed class EventTrigger : SceneBehaviour, IPointerEnterHandler, IPointerExitHandler, IPointerDownHandler, IPointerUpHandler, IPointerClickHandler,
    IBeginDragHandler, IDragHandler, IEndDragHandler, IDropHandler, IScrollHandler, ISelectHandler, IDeselectHandler, IMoveHandler, ISubmitHandler, ICancelHandler
{
    /// <summary>The handler interfaces, in the order of <see cref="EventTriggerType"/>.</summary>
    static readonly Type[] interfaces =
    [
        typeof(IPointerEnterHandler), typeof(IPointerExitHandler), typeof(IPointerDownHandler), typeof(IPointerUpHandler), typeof(IPointerClickHandler),
        typeof(IBeginDragHandler), typeof(IDragHandler), typeof(IEndDragHandler), typeof(IDropHandler), typeof(IScrollHandler),
        typeof(ISelectHandler), typeof(IDeselectHandler), typeof(IMoveHandler), typeof(ISubmitHandler), typeof(ICancelHandler),
    ];

    readonly Dictionary<EventTriggerType, Action<PointerEvent?>> entries = [];

    /// <param name="callback">Called with the pointer's event, or with null for events without a pointer.</param>
    public void Add(EventTriggerType type, Action<PointerEvent?> callback) => entries[type] = entries.GetValueOrDefault(type) + callback;

    public void Clear() => entries.Clear();

    public void OnPointerEnter(PointerEvent pointer) => Raise(EventTriggerType.PointerEnter, pointer);

    public void OnPointerExit(PointerEvent pointer) => Raise(EventTriggerType.PointerExit, pointer);

    public void OnPointerDown(PointerEvent pointer) => Raise(EventTriggerType.PointerDown, pointer);

    public void OnPointerUp(PointerEvent pointer) => Raise(EventTriggerType.PointerUp, pointer);

    public void OnPointerClick(PointerEvent pointer) => Raise(EventTriggerType.PointerClick, pointer);

    public void OnBeginDrag(PointerEvent pointer) => Raise(EventTriggerType.BeginDrag, pointer);

    public void OnDrag(PointerEvent pointer) => Raise(EventTriggerType.Drag, pointer);

    public void OnEndDrag(PointerEvent pointer) => Raise(EventTriggerType.EndDrag, pointer);

    public void OnDrop(PointerEvent pointer) => Raise(EventTriggerType.Drop, pointer);

    public void OnScroll(PointerEvent pointer) => Raise(EventTriggerType.Scroll, pointer);

    public void OnSelected() => Raise(EventTriggerType.Select);

    public void OnDeselected() => Raise(EventTriggerType.Deselect);

    public void OnMove(MoveDirection direction) => Raise(EventTriggerType.Move);

    public void OnSubmit() => Raise(EventTriggerType.Submit);

    public void OnCancel() => Raise(EventTriggerType.Cancel);

    /// <summary>A press or a drag is reported to the object that took its start, so an entry for a later phase takes that start too.</summary>
    internal bool Takes(Type handler) => (EventTriggerType)Array.IndexOf(interfaces, handler) switch
    {
        EventTriggerType.PointerDown => Has(EventTriggerType.PointerDown) || Has(EventTriggerType.PointerUp),
        EventTriggerType.Drag => Has(EventTriggerType.BeginDrag) || Has(EventTriggerType.Drag) || Has(EventTriggerType.EndDrag),
        var type => Has(type),
    };

    bool Has(EventTriggerType type) => entries.ContainsKey(type);

    void Raise(EventTriggerType type, PointerEvent? pointer = null) => entries.GetValueOrDefault(type)?.Invoke(pointer);
}
