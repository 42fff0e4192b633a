namespace OrrinEngine;

/// <summary>Called when the object is pressed. The event object stays valid until the release and keeps its position current.</summary>
public interface IPointerDownHandler
{
    void OnPointerDown(PointerEvent pointer);
}
