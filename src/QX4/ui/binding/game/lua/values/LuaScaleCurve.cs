/*
 * Stores a curve, its duration and the two scales for a VistaScaleCurve twin, much as
 * LuaAlphaCurve does for alpha.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="ZarnGUI.VistaScaleCurve"/>.</summary>
public class LuaScaleCurve : LuaBindingBase
{
    public enum CurveStatus { Normal, Active, Deactive, Nor_Act, Nor_Deact, Nor_Normal }

    [Stored] public AnimationCurve Curve = AnimationCurve.EaseInOut();
    [Stored] public float DurationTime;
    /// <summary>
    /// Both scales start at one, so the two values don't differ until one is set.
    /// </summary>
    [Stored] public Vector3 ActiveScale = Vector3.One;
    [Stored] public Vector3 DeActiveScale = Vector3.One;
    [Stored] public bool Invert;
    [Stored] public string? FinishCallBack;

    protected override Type TwinType => typeof(ZarnGUI.VistaScaleCurve);
}
