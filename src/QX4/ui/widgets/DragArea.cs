/// <summary>Tells how far the player has dragged across it.</summary>
public class DragArea : SceneBehaviour, IDragHandler
{
    /// <summary>In canvas units since the last time.</summary>
    [Stored] public UiEvent<Vector2> OnDragged = new();

    public void OnDrag(PointerEvent pointer) => OnDragged.Raise(pointer.Move / GetComponentInParent<Canvas>()!.ScaleFactor);
}
