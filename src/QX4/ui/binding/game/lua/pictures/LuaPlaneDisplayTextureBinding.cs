/*
 * Inherits the raw image settings and changes only the twin type.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="PlaneDisplayTextureBinding"/>.</summary>
public class LuaPlaneDisplayTextureBinding : LuaRawImageBinding
{
    protected override Type TwinType => typeof(PlaneDisplayTextureBinding);
}
