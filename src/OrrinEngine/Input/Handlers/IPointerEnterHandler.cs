namespace OrrinEngine;

/// <summary>Hears when a pointer comes over its object or what is below it in the tree.</summary>
public interface IPointerEnterHandler
{
    void OnPointerEnter(PointerEvent pointer);
}
