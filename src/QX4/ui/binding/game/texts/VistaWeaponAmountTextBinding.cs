/*
 * Writes a number to a label without decimals, replacing amounts above Max or below zero with a
 * special text.
 */
using System.Globalization;

namespace UIBinding;

/// <summary>Shows the remaining ammunition. A negative amount means unlimited.</summary>
public class VistaWeaponAmountTextBinding : NumericBinding
{
    [Stored] public Text? Label;
    [Stored] public int Max = 99999999;
    [Stored] public string InfinitySymbol = "∞";

    protected override void FindWidgets() => FindWidget(ref Label);

    protected override void ApplyNewValue(double val)
    {
        // Max itself is still written out; with the default, 100000000 becomes "99999999+".
        if (Label.Exists()) Label.text = val > Max ? $"{Max}+" : val < 0 ? InfinitySymbol : val.ToString("0", CultureInfo.InvariantCulture);
    }
}
