namespace UIBinding;

/// <summary>Calls a command when its button is double-clicked.</summary>
public class VistaDoubleClickBinding : ActionBinding
{
    /// <summary>Ignores clicks while it is set.</summary>
    [Stored] public bool Block;

    [Stored] public Button? Button;

    /// <summary>Maximum seconds between the two clicks.</summary>
    [Stored] public float ClickDuration = 0.5f;

    double lastClickTime = double.NegativeInfinity;

    protected override void FindWidgets()
    {
        FindWidget(ref Button);
        if (Button.Exists()) Button.OnClick.AddListener(OnClick);
    }

    public void OnClick()
    {
        if (Action == null || Block) return;
        var isSecond = Time.RealSinceStartup - lastClickTime < ClickDuration;
        lastClickTime = isSecond ? double.NegativeInfinity : Time.RealSinceStartup;
        if (isSecond) Action();
    }
}
