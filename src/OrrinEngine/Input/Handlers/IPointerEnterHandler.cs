namespace OrrinEngine;

/// <summary>Called when a pointer enters the object or one below it in the tree.</summary>
public interface IPointerEnterHandler
{
    void OnPointerEnter(PointerEvent pointer);
}
