/*
 * Stores an optional target graphic, with VistaGraphicAlphaBinding as the twin type.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaGraphicAlphaBinding"/>.</summary>
public class LuaGraphicAlphaBinding : LuaBindingBase
{
    [Stored] public Graphic? graphic;

    protected override Type TwinType => typeof(VistaGraphicAlphaBinding);
}
