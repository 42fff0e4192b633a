namespace UIBinding;

/// <summary>Calls a method of the context with arguments when its button is clicked.</summary>
public class VistaOnClickParamsBinding : ParamsActionBinding
{
    /// <summary>While it is set, clicks do nothing.</summary>
    [Stored] public bool Block;

    [Stored] public Button? Button;

    /// <summary>Seconds until the next click counts.</summary>
    [Stored] public float ClickInterval = 0.5f;

    double _lastClickTime = double.NegativeInfinity;

    protected override void FindWidgets()
    {
        FindWidget(ref Button);
        if (Button.Exists()) Button.OnClick.AddListener(OnClick);
    }

    public void OnClick()
    {
        if (Action == null || Block || Time.RealSinceStartup - _lastClickTime < ClickInterval) return;
        _lastClickTime = Time.RealSinceStartup;
        InvokeAndLogErrors();
    }
}
