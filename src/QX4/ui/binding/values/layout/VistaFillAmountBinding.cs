namespace UIBinding;

/// <summary>Sets the fill amount of the image on its object from a number's position in its range.</summary>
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
