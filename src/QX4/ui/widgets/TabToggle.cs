/// <summary>One of several that exclude each other: frame and words say which is on.</summary>
public class TabToggle : Toggle
{
    [Stored] public Graphic? Frame;
    [Stored] public Text? Label;
    [Stored] public Color OffColor = Color.Gray;
    [Stored] public Color OnColor = Color.White;

    protected override void ShowValue(bool isInstant)
    {
        base.ShowValue(isInstant);
        if (Frame.Exists()) Frame.Enabled = IsChecked;
        if (Label.Exists()) Label.Color = IsChecked ? OnColor : OffColor;
    }
}
