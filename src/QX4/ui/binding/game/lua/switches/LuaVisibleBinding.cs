/*
 * Stores an optional target graphic, with VistaVisibleBinding as the twin type.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaVisibleBinding"/>.</summary>
public class LuaVisibleBinding : LuaBoolBinding
{
    [Stored] public Graphic? Graphic;

    protected override Type TwinType => typeof(VistaVisibleBinding);
}
