/*
 * Stores a back and a front image with shared scale and pixel-perfect settings, with
 * SeasonDivisionImageBinding as the twin type.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="SeasonDivisionImageBinding"/>.</summary>
public class LuaSeasonDivisionImageBinding : LuaBindingBase
{
    [Stored] public Image? Back;
    [Stored] public Image? Front;
    [Stored] public bool MakePixelPerfect = true;
    [Stored] public float Scale = 1;

    protected override Type TwinType => typeof(SeasonDivisionImageBinding);
}
