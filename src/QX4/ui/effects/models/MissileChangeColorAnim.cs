/// <summary>Flashes a missile's model white when it appears, if scripts have enabled it.</summary>
public class MissileChangeColorAnim : SceneBehaviour
{
    public static bool CanShowTwn;

    /// <summary>Seconds until it is white, and the same time back.</summary>
    [Stored] public float Duration = 0.3f;

    [Stored] public int LoopTimes = 4;
    [Stored] public AnimationCurve Ease = new(new Keyframe(0, 0, 2, 2), new Keyframe(1, 1));

    Material? material;
    Tween? tweener;

    protected override void OnEnabled()
    {
        if (!CanShowTwn) return;
        if (!this.material.Exists()) this.material = GetComponentInChildren<Renderer>().OrNull()?.Material;
        if (this.material.OrNull() is not { } material) return;
        tweener = Tweens.To(() => material.Color, color => material.Color = color, Color.White, Duration, this)
            .SetEase(Ease).SetLoops(LoopTimes, yoyo: true).OnKill(() => tweener = null);
    }

    protected override void OnDisabled()
    {
        tweener?.Rewind(); // or the next flash would start from, and return to, a paler colour
        tweener?.Kill();
    }

    [ResetState]
    static void Reset() => CanShowTwn = false;
}
