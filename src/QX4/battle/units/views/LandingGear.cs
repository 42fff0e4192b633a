namespace Zarn;

/// <summary>Extends and retracts a plane's landing gear, with the timing in the animation table.</summary>
public static class LandingGear
{
    const float FoldedScale = 0.2f;

    static AnimationCfgData Animation => CfgDataCollection.GetAnimationCfgData();

    /// <param name="originY">The node's local y while the gear is out.</param>
    public static void Expand(Transform wheel, float originY)
    {
        Tweens.Kill(wheel);
        wheel.TweenScale(Axis.Y, 1, Animation.WheelTweenTime);
        wheel.TweenLocalPosition(Axis.Y, originY, Animation.WheelTweenTime).SetEase(Animation.WheelExpandEase);
    }

    /// <inheritdoc cref="Expand"/>
    public static void Fold(Transform wheel, float originY, int planeId, Action onFolded)
    {
        Tweens.Kill(wheel);
        wheel.TweenLocalPosition(Axis.Y, originY + Animation.GetWheelPosOffsetY(planeId), Animation.WheelTweenTime).SetEase(Animation.WheelFoldEase);
        wheel.TweenScale(Axis.Y, FoldedScale, Animation.WheelTweenTime).OnComplete(onFolded);
    }

    /// <inheritdoc cref="Expand"/>
    public static void FoldInstantly(Transform wheel, float originY, int planeId)
    {
        Tweens.Kill(wheel);
        wheel.LocalPosition = wheel.LocalPosition with { Y = originY + Animation.GetWheelPosOffsetY(planeId) };
        wheel.LocalScale = Animation.WheelFoldScale;
    }
}
