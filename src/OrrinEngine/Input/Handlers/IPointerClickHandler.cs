namespace OrrinEngine;

/// <summary>Called when the object was pressed and released in the same place.</summary>
public interface IPointerClickHandler
{
    void OnPointerClick(PointerEvent pointer);
}
