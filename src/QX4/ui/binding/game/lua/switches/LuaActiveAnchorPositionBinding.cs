/*
 * Stores one 2D position for each state, both zero by default, with
 * VistaActiveAnchorPositionBinding as the twin type.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaActiveAnchorPositionBinding"/>.</summary>
public class LuaActiveAnchorPositionBinding : LuaBoolBinding
{
    [Stored] public Vector2 ActivePosition;
    [Stored] public Vector2 DeactivePosition;

    protected override Type TwinType => typeof(VistaActiveAnchorPositionBinding);
}
