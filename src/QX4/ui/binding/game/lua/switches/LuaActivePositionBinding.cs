/*
 * Stores one 3D position for each state and the space they refer to, which is the object's own by
 * default.
 */
namespace UIBinding;

/// <summary>Declares an <see cref="ActivePositionBinding"/>.</summary>
public class LuaActivePositionBinding : LuaBoolBinding
{
    [Stored] public Vector3 ActivePosition;
    [Stored] public Vector3 DeactivePosition;
    [Stored] public Space Space = Space.Self;

    protected override Type TwinType => typeof(ActivePositionBinding);
}
