namespace UIBinding;

/// <summary>A progress bar that uses a filled image; by default the one on the same object.</summary>
public class FillAmountProgressBar : AbstractProgressBar
{
    [Stored] public Image? Image;

    protected override void Show(float value)
    {
        if (!Image.Exists()) Image = GetComponent<Image>();
        if (Image.Exists() && Image.Kind == ImageKind.Filled) Image.FillAmount = value;
    }
}
