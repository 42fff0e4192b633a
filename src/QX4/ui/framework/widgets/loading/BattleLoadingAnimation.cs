/// <summary>Moves a part of a loading screen horizontally until its anchored x is 0.</summary>
public class BattleLoadingAnimation : SceneBehaviour
{
    [Stored] public RectTransform? RectTransform;
    [Stored] public float Duration = 1;
    [Stored] public Ease Ease = Ease.OutQuad;

    protected override void OnValidate()
    {
        if (!RectTransform.Exists()) RectTransform = Transform as RectTransform;
    }

    protected override void OnStart() => RectTransform.OrNull()?.TweenAnchoredPosition(Axis.X, 0, Duration).SetEase(Ease).SetClock(Clock.Unscaled);
}
