/*
 * Stores the label, format and roll speed of a rolling number, and the target, duration and curve
 * of a deformation.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaRollTextBinding"/>.</summary>
public class LuaRollTextBinding : LuaBindingBase
{
    [Stored] public string Format = "{0}";
    [Stored] public Text? label;
    [Stored] public bool ignoreTimeScale = true;
    [Stored] public bool ignoreFirst = true;
    [Stored] public float rollSpeed = 1;
    [Stored] public bool isForbidden;
    [Stored] public Transform? targetImg;
    [Stored] public float deformDuration = 1;
    /// <summary>
    /// The default curve comes from the twin's own class, so a change to Wobble also changes this
    /// default.
    /// </summary>
    [Stored] public AnimationCurve deformEase = VistaRollTextBinding.Wobble();

    protected override Type TwinType => typeof(VistaRollTextBinding);
}
