/// <summary>Fades a page's canvas group in, by default from transparent. The vector's third component is the opacity.</summary>
public class PageAlphaTweener : GliderPageTweener
{
    CanvasGroup? canvasGroup;

    public PageAlphaTweener() => From = Vector3.Zero;

    protected override void InitTweenParams() => canvasGroup = GetComponent<CanvasGroup>();

    protected override void UpdateValue(Vector3 value)
    {
        if (canvasGroup.Exists()) canvasGroup.Alpha = value.Z;
    }
}
