/// <summary>Fades the canvas group on its object. While it is invisible, it receives no clicks.</summary>
public class UIItemAlphaTweener : GliderUIItemTweener
{
    [Stored] public float From;
    [Stored] public float To = 1;

    CanvasGroup? _canvasGroup;

    public override Tween? ForwardTweener => Make(() => From, To, UpdateValue);

    public override Tween? ReverseTweener => Make(() => To, From, UpdateValue);

    public override void SetImmediatelyTo() => UpdateValue(To);

    public override void SetImmediatelyFrom() => UpdateValue(From);

    protected override void InitTweenParams() => _canvasGroup = GetComponent<CanvasGroup>();

    void UpdateValue(float value)
    {
        if (!_canvasGroup.Exists()) return;
        _canvasGroup.Alpha = value;
        _canvasGroup.Interactable = _canvasGroup.BlocksRaycasts = !(value <= 0);
    }
}
