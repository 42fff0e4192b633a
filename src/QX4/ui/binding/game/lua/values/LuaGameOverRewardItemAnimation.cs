namespace UIBinding;

/// <summary>Keeps a reward out of sight until its value is true, and then pops it up.</summary>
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
