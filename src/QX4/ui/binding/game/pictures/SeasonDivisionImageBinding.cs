/*
 * Turns a division number into two sprite names through UIDataUtils and loads each into its own
 * image, resized by Scale if MakePixelPerfect is set.
 */
using Zarn;

namespace UIBinding;

/// <summary>Shows the badge of a season division. The highest divisions have no front sprite.</summary>
public class SeasonDivisionImageBinding : NumericBinding
{
    [Stored] public Image? Back;
    [Stored] public Image? Front;
    [Stored] public bool MakePixelPerfect = true;
    [Stored] public float Scale = 1;

    public void UpdateScale(float scale) => LayeredPictureBinding.Resize(scale, Back, Front);

    protected override void ApplyNewValue(double val)
    {
        UIDataUtils.GetSeasonDivisionImage((int)val, out var back, out var front);
        // ShowLayer skips an empty name and keeps the old sprite, so the front object is hidden
        // here; otherwise the previous division's front would stay visible.
        Front.OrNull()?.WorldObject.SetActive(!string.IsNullOrEmpty(front));
        ShowLayer(Back, back);
        ShowLayer(Front, front);
    }

    void ShowLayer(Image? image, string name)
    {
        if (!image.Exists() || string.IsNullOrEmpty(name)) return;
        image.Sprite = Loader.SpriteLoader(name);
        if (MakePixelPerfect) LayeredPictureBinding.Resize(Scale, image);
    }
}
