/// <summary>Fades the canvas group on its object; the third number counts.</summary>
public class PageAlphaTweener : GliderPageTweener
{
    CanvasGroup? _canvasGroup;

    protected override void InitTweenParams() => _canvasGroup = GetComponent<CanvasGroup>();

    protected override void UpdateValue(Vector3 value)
    {
        if (_canvasGroup.Exists()) _canvasGroup.Alpha = value.Z;
    }
}
