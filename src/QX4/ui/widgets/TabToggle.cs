/// <summary>A tab: one of several toggles that exclude each other. Its frame and text show which is on.</summary>
public class TabToggle : Toggle
{
    [Stored] public Graphic? Frame;
    [Stored] public Text? Label;
    [Stored] public Color OffColor = Color.Gray;
    [Stored] public Color OnColor = Color.White;

    /// <summary>Joins the toggle group on the list's object, if the tab is a list item.</summary>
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
