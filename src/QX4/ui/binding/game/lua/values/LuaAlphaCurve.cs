/*
 * Stores a curve, its duration and the two alphas for a VistaAlphaCurve twin.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="ZarnGUI.VistaAlphaCurve"/>.</summary>
public class LuaAlphaCurve : LuaBindingBase
{
    public enum CurveStatus { Normal, Active, Deactive, Nor_Act, Nor_Deact, Nor_Normal }

    [Stored] public AnimationCurve Curve = AnimationCurve.EaseInOut();
    [Stored] public float DurationTime;
    /// <summary>
    /// Both alphas start at 1, so the two values don't differ until one is set.
    /// </summary>
    [Stored] public float ActiveAlpha = 1;
    [Stored] public float DeactiveAlpha = 1;
    [Stored] public bool Invert;
    [Stored] public string? FinishCallBack;

    protected override Type TwinType => typeof(ZarnGUI.VistaAlphaCurve);
}
