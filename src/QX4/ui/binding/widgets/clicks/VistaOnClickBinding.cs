namespace UIBinding;

/// <summary>Calls a command when its button is clicked.</summary>
public class VistaOnClickBinding : ActionBinding
{
    /// <summary>Ignores clicks while it is set.</summary>
    [Stored] public bool Block;

    [Stored] public Button? Button;

    /// <summary>Minimum seconds between two clicks.</summary>
    [Stored] public float ClickInterval = 0.5f;

    double lastClickTime = double.NegativeInfinity;

    protected override void FindWidgets()
    {
        FindWidget(ref Button);
        if (Button.Exists()) Button.OnClick.AddListener(Click);
    }

    public void Click()
    {
        if (Action == null || Block || Time.RealSinceStartup - lastClickTime < ClickInterval) return;
        lastClickTime = Time.RealSinceStartup;
        Action();
    }
}
