/// <summary>Base of animations between two values. They also run while the game is paused.</summary>
public abstract class Tweener : SceneBehaviour
{
    /// <summary>Delay in seconds.</summary>
    [Stored] public float Delay;

    /// <summary>Duration in seconds.</summary>
    [Stored] public float Duration = 0.2f;

    [Stored] public AnimationCurve Ease = new(new Keyframe(0, 0, 2, 2), new Keyframe(1, 1, 0, 0));

    protected Tween Make(Func<float> from, float to, Action<float> step) => Set(Tweens.To(from, step, to, Duration, this));

    protected Tween Make(Func<Vector3> from, Vector3 to, Action<Vector3> step) => Set(Tweens.To(from, step, to, Duration, this));

    Tween Set(Tween tween) => tween.SetDelay(Delay).SetEase(Ease).SetClock(Clock.Unscaled);
}
