namespace UIBinding;

/// <summary>Calls a method of the context when its button is clicked twice.</summary>
public class VistaDoubleClickBinding : ActionBinding
{
    /// <summary>While it is set, clicks do nothing.</summary>
    [Stored] public bool Block;

    [Stored] public Button? Button;

    /// <summary>Seconds within which the second click has to come.</summary>
    [Stored] public float ClickDuration = 0.5f;

    double _lastClickTime = double.NegativeInfinity;

    protected override void FindWidgets()
    {
        FindWidget(ref Button);
        if (Button.Exists()) Button.OnClick.AddListener(OnClick);
    }

    public void OnClick()
    {
        if (Action == null || Block) return;
        var isSecond = Time.RealSinceStartup - _lastClickTime < ClickDuration;
        _lastClickTime = isSecond ? double.NegativeInfinity : Time.RealSinceStartup;
        if (isSecond) Action();
    }
}
