namespace UIBinding;

/// <summary>Calls a command with the name of the link that was clicked in a rich text.</summary>
public class LinkTextOnClickBinding : ParamsActionBinding
{
    /// <summary>Ignores clicks while it is set.</summary>
    [Stored] public bool Block;

    /// <summary>Minimum seconds between two clicks.</summary>
    [Stored] public float ClickInterval = 0.5f;

    [Stored] public LinkImageText? linkText;

    double lastClickTime = double.NegativeInfinity;

    public void OnClick(string clickArgs, string text)
    {
        if (Action == null || Block || Time.RealSinceStartup - lastClickTime < ClickInterval) return;
        lastClickTime = Time.RealSinceStartup;
        SetParams([clickArgs]);
        InvokeAndLogErrors();
    }

    protected override void FindWidgets()
    {
        FindWidget(ref linkText);
        if (linkText.Exists()) linkText.onHrefClick.AddListener(OnClick);
    }
}
