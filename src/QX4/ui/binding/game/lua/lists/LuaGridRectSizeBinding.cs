/*
 * Settings are copied to the twin by name. A null layout or rectangle is skipped, so the twin
 * keeps its own reference.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaGridRectSizeBinding"/>.</summary>
public class LuaGridRectSizeBinding : LuaBindingBase
{
    [Stored] public Vector2 cellSize;
    [Stored] public LinearLayoutGroup? layout;
    [Stored] public RectTransform? _rect;
    [Stored] public bool isVertical;

    protected override Type TwinType => typeof(VistaGridRectSizeBinding);
}
