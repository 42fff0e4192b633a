namespace OrrinEngine;

/// <summary>Hears when the wheel turns over it.</summary>
public interface IScrollHandler
{
    void OnScroll(PointerEvent pointer);
}
