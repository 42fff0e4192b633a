/*
 * Stores a position, a scale and a space for a PositionBinding twin.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="PositionBinding"/>.</summary>
public class LuaPositionBinding : LuaBindingBase
{
    /// <summary>
    /// The attribute carries the name Offset, so keep it when renaming the field.
    /// </summary>
    [Stored("Offset")] public Vector3 Position;
    [Stored] public Vector3 Scale = Vector3.One;
    [Stored] public Space Space = Space.Self;

    protected override Type TwinType => typeof(PositionBinding);
}
