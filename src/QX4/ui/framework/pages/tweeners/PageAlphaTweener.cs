/// <summary>Fades a page's canvas group in, by default from transparent. The vector's third component is the opacity.</summary>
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
