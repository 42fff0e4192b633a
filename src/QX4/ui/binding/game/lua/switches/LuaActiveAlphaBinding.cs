/*
 * Stores one alpha for each state, by default 1 for active and 0 for inactive, with
 * VistaActiveAlphaBinding as the twin type.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaActiveAlphaBinding"/>.</summary>
public class LuaActiveAlphaBinding : LuaBoolBinding
{
    [Stored] public float ActiveAlpha = 1;
    [Stored] public CanvasGroup? CanvasGroup;
    [Stored] public float DeactiveAlpha;

    protected override Type TwinType => typeof(VistaActiveAlphaBinding);
}
