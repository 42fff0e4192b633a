/*
 * Stores one scale, 1 on each axis by default, with ScaleBinding as the twin type.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="ScaleBinding"/>.</summary>
public class LuaScaleBinding : LuaBindingBase
{
    [Stored] public Vector3 Scale = Vector3.One;

    protected override Type TwinType => typeof(ScaleBinding);
}
