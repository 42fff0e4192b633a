/// <summary>Fades the canvas group on its object, from nothing unless a template says otherwise; the third number counts.</summary>
public class PageAlphaTweener : GliderPageTweener
{
    CanvasGroup? _canvasGroup;

    public PageAlphaTweener() => From = Vector3.Zero;

    protected override void InitTweenParams() => _canvasGroup = GetComponent<CanvasGroup>();

    protected override void UpdateValue(Vector3 value)
    {
        if (_canvasGroup.Exists()) _canvasGroup.Alpha = value.Z;
    }
}
