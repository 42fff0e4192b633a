namespace OrrinEngine;

/// <summary>Hears when its drag is over.</summary>
public interface IEndDragHandler
{
    void OnEndDrag(PointerEvent pointer);
}
