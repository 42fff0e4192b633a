/// <summary>Flashes a missile's model white when it appears, if scripts have enabled it.</summary>
public class MissileChangeColorAnim : SceneBehaviour
{
    public static bool CanShowTwn;

    /// <summary>Seconds until it is white, and the same time back.</summary>
    [Stored] public float Duration = 0.3f;

    [Stored] public int LoopTimes = 4;
    [Stored] public AnimationCurve Ease = new(new Keyframe(0, 0, 2, 2), new Keyframe(1, 1));

    Material? _material;
    Tween? _tweener;

    protected override void OnEnabled()
    {
        if (!CanShowTwn) return;
        if (!_material.Exists()) _material = GetComponentInChildren<Renderer>().OrNull()?.Material;
        if (_material.OrNull() is not { } material) return;
        _tweener = Tweens.To(() => material.Color, color => material.Color = color, Color.White, Duration, this)
            .SetEase(Ease).SetLoops(LoopTimes, yoyo: true).OnKill(() => _tweener = null);
    }

    protected override void OnDisabled()
    {
        _tweener?.Rewind(); // or the next flash would start from, and return to, a paler colour
        _tweener?.Kill();
    }

    [ResetState]
    static void Reset() => CanShowTwn = false;
}
