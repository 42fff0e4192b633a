/// <summary>The "versus" emblem on a battle's loading screen, which fades in while it shrinks to its size.</summary>
public class BattleLoadingVSAnimation : SceneBehaviour
{
    [Stored] public Image? img;
    [Stored] public float FadeDelay = 0.5f;
    [Stored] public float FadeDuration = 0.5f;
    [Stored] public Ease FadeEase = Ease.InQuad;
    [Stored] public float ScaleDelay = 0.5f;
    [Stored] public float StartScale = 3;
    [Stored] public float ScaleDuration = 0.5f;
    [Stored] public Ease ScaleEase = Ease.InQuad;

    protected override void OnStart()
    {
        img.OrNull()?.TweenAlpha(0, FadeDuration).AsFrom().SetDelay(FadeDelay).SetEase(FadeEase).SetClock(Clock.Unscaled);
        Transform.TweenScale(StartScale, ScaleDuration).AsFrom().SetDelay(ScaleDelay).SetEase(ScaleEase).SetClock(Clock.Unscaled);
    }
}
