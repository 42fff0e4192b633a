/*
 * Stores one size for each state, both zero by default, with VistaActiveRectSizeBinding as the
 * twin type.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaActiveRectSizeBinding"/>.</summary>
public class LuaActiveRectSizeBinding : LuaBoolBinding
{
    [Stored] public Vector2 ActiveRectSize;
    [Stored] public Vector2 DeActiveRectSize;

    protected override Type TwinType => typeof(VistaActiveRectSizeBinding);
}
