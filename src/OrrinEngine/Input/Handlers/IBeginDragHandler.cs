namespace OrrinEngine;

/// <summary>Called when a pressed pointer has moved far enough for a drag. The object also needs an <see cref="IDragHandler"/>.</summary>
public interface IBeginDragHandler
{
    void OnBeginDrag(PointerEvent pointer);
}
