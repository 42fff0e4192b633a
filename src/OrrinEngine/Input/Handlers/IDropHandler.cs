namespace OrrinEngine;

/// <summary>Called when something dragged is dropped on the object.</summary>
public interface IDropHandler
{
    void OnDrop(PointerEvent pointer);
}
