/// <summary>One of several that exclude each other: frame and words say which is on.</summary>
public class TabToggle : Toggle
{
    [Stored] public Graphic? Frame;
    [Stored] public Text? Label;
    [Stored] public Color OffColor = Color.Gray;
    [Stored] public Color OnColor = Color.White;

    /// <summary>As an item of a list it joins the group on the list's object.</summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        if (!Group.Exists()) Group = Transform.Parent.OrNull()?.GetComponent<ToggleGroup>();
    }

    protected override void ShowValue(bool isInstant)
    {
        base.ShowValue(isInstant);
        if (Frame.Exists()) Frame.Enabled = IsChecked;
        if (Label.Exists()) Label.Color = IsChecked ? OnColor : OffColor;
    }
}
