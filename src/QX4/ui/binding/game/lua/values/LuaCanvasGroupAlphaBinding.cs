/*
 * Stores an optional target CanvasGroup, with VistaCanvasGroupAlphaBinding as the twin type.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaCanvasGroupAlphaBinding"/>.</summary>
public class LuaCanvasGroupAlphaBinding : LuaBindingBase
{
    [Stored] public CanvasGroup? CanvasGroup;

    protected override Type TwinType => typeof(VistaCanvasGroupAlphaBinding);
}
