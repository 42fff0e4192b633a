namespace UIBinding;

/// <summary>A bar made of a filled image, the one on its object when none is set.</summary>
public class FillAmountProgressBar : AbstractProgressBar
{
    [Stored] public Image? Image;

    protected override void Show(float value)
    {
        if (!Image.Exists()) Image = GetComponent<Image>();
        if (Image.Exists() && Image.Kind == ImageKind.Filled) Image.FillAmount = value;
    }
}
