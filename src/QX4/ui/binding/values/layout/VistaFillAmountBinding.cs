namespace UIBinding;

/// <summary>Fills the image on its object by a number's share of its range.</summary>
public class VistaFillAmountBinding : CustomBoundsNumericBinding
{
    Image? img;

    protected override void FindWidgets()
    {
        FindWidget(ref img);
        if (img.Exists()) img.Kind = ImageKind.Filled;
    }

    protected override void ApplyNewCustomBoundsValue(double val)
    {
        if (img.Exists()) img.FillAmount = (float)val;
    }
}
