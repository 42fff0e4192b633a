namespace UIBinding;

/// <summary>Hides a reward until its value is true, and then shows it with an animation.</summary>
public class LuaGameOverRewardItemAnimation : LuaBindingBase, IShows<bool>
{
    const float Seconds = 0.3f;

    protected override Type TwinType => typeof(BoolRelay);

    public void Show(bool value)
    {
        Tweens.Kill(Transform);
        Transform.LocalScale = Vector3.Zero;
        if (value) Transform.TweenScale(1, Seconds).SetEase(Ease.OutBack).SetClock(Clock.Unscaled);
    }
}
