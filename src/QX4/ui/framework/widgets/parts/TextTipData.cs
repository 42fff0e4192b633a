/// <summary>A short message that rises and fades, controlled by two curves.</summary>
public class TextTipData : SceneBehaviour
{
    [Stored] public Text? label;

    /// <summary>The image that moves.</summary>
    [Stored] public Image? image;

    [Stored] public CanvasGroup? cg;
    [Stored] public float moveDuration = 4;
    [Stored] public float moveStart = 270;
    [Stored] public float moveEnd = 340;

    /// <summary>The curve of the movement; linear by default, like the other curve.</summary>
    [Stored] public AnimationCurve? moveAnimationCurve;

    [Stored] public float alphaDuration = 4;
    [Stored] public float alphaStart;
    [Stored] public float alphaEnd = 1;
    [Stored] public AnimationCurve? alphaAnimationCurve;

    Sequence? sequence;

    /// <summary>Creates the animation at the first call. Later calls jump to its end.</summary>
    public void Create()
    {
        if (sequence != null)
        {
            sequence.Complete();
            return;
        }

        sequence = Tweens.Sequence().SetClock(Clock.Unscaled).SetTarget(this).Keep();
        sequence.Join(Eased(Tweens.To(() => alphaStart, UpdateAlpha, alphaEnd, alphaDuration, this), alphaAnimationCurve));
        if (image.Exists()) sequence.Join(Eased(image.RectTransform.TweenAnchoredPosition(Axis.Y, moveEnd, moveDuration).From(moveStart), moveAnimationCurve));
    }

    public void Restart(string txt, Color color)
    {
        if (!label.Exists()) return;
        (label.text, label.Color) = (txt, color);
        Create();
        sequence!.Restart();
    }

    public void UpdateAlpha(float a)
    {
        if (cg.Exists()) cg.Alpha = a;
    }

    static Tween Eased(Tween tween, AnimationCurve? curve) => curve == null ? tween.SetEase(Ease.Linear) : tween.SetEase(curve);
}
