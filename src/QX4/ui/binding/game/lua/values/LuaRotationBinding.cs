/*
 * Stores only a space, with RotationBinding as the twin type.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="RotationBinding"/>.</summary>
public class LuaRotationBinding : LuaBindingBase
{
    /// <summary>
    /// Without an initialiser this starts at the enum's zero value, whereas LuaPositionBinding sets
    /// Space.Self.
    /// </summary>
    [Stored] public Space Space;

    protected override Type TwinType => typeof(RotationBinding);
}
