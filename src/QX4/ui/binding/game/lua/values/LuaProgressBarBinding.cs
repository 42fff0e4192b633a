/*
 * Stores fixed bounds, 0 to 1 by default, without the path settings that
 * LuaCustomBoundsNumericBinding has.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaProgressBarBinding"/>.</summary>
public class LuaProgressBarBinding : LuaBindingBase
{
    [Stored] public double Max = 1;
    [Stored] public double Min;
    [Stored] public VistaExtend.ProgressBar? ProgressBar;

    protected override Type TwinType => typeof(VistaProgressBarBinding);
}
