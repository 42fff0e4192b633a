/// <summary>Fades the canvas group on its object. While it is invisible, it receives no clicks.</summary>
public class UIItemAlphaTweener : GliderUIItemTweener
{
    [Stored] public float From;
    [Stored] public float To = 1;

    CanvasGroup? canvasGroup;

    public override Tween? ForwardTweener => Make(() => From, To, UpdateValue);

    public override Tween? ReverseTweener => Make(() => To, From, UpdateValue);

    /// <summary>
    /// Jumps to the end without a tween, and switches clicks to match the opacity there.
    /// </summary>
    public override void SetImmediatelyTo() => UpdateValue(To);

    public override void SetImmediatelyFrom() => UpdateValue(From);

    /// <summary>
    /// Without a canvas group on the object, UpdateValue does nothing.
    /// </summary>
    protected override void InitTweenParams() => canvasGroup = GetComponent<CanvasGroup>();

    void UpdateValue(float value)
    {
        if (!canvasGroup.Exists()) return;
        canvasGroup.Alpha = value;
        // Clicks work from the first step above zero: an opacity of 0.01 turns them on, 0 turns
        // them off.
        canvasGroup.Interactable = canvasGroup.BlocksRaycasts = !(value <= 0);
    }
}
