using System.Collections;
using Zarn.QX4;

namespace Zarn;

/// <summary>
/// Fades the battle's picture to black and back, in real time, also while the game is paused. A new fade replaces the current one. The picture is
/// black at first.
/// </summary>
public partial class FadeControl : MonoSingletonAC<FadeControl>
{
    const float DefaultNeedTime = 1;
    const float OutAndInSeconds = 0.5f; // of each half

    /// <summary>The black image; its alpha is the darkness.</summary>
    [Stored] public Image? MaskImage;

    /// <summary>Duration of <see cref="ToBlack"/> and <see cref="ToTransparent"/> in seconds.</summary>
    [Stored] public float needTime = DefaultNeedTime;

    /// <summary>True if the picture is at least partly hidden.</summary>
    public bool IsBlocking => MaskImage.Exists() && MaskImage.Enabled;

    /// <summary>0 for the whole picture, 1 for black.</summary>
    public float Darkness => IsBlocking ? MaskImage!.Color.A : 0;

    bool IsBlack => MathF.Abs(Darkness - 1) <= 0.001f;

    public void StartFade(bool fadeout, float time)
    {
        StopRoutines();
        StartRoutine(Fade(fadeout, time));
    }

    public void Fadeout() => Fadeout(DefaultNeedTime);

    public void Fadeout(float time) => StartFade(true, time);

    public void Fadein() => Fadein(DefaultNeedTime);

    public void Fadein(float time) => StartFade(false, time);

    [PublicApi]
    public void ToBlack() => StartFade(true, needTime);

    public void ToTransparent() => StartFade(false, needTime);

    /// <summary>Fades to black in half a second, unless it is black already, and back in half a second.</summary>
    public void FadeoutThenFadein(float delay)
    {
        StopRoutines();
        StartRoutine(OutAndIn(delay));
    }

    /// <summary>Makes the picture black immediately. A running fade continues.</summary>
    public void SetToBlack() => Show(1);

    /// <inheritdoc cref="SetToBlack"/>
    public void SetToTransparent()
    {
        SetSpriteAlpha(0);
        SetSpriteActive(false);
    }

    public void SetSpriteActive(bool isActive)
    {
        if (MaskImage.Exists()) MaskImage.Enabled = isActive;
    }

    public void SetSpriteAlpha(float alpha)
    {
        if (MaskImage.Exists()) MaskImage.Color = MaskImage.Color with { A = alpha };
    }

    /// <summary>Sets whether the tutorial's mask covers everything or only its camera's picture.</summary>
    public void ChangeCanvasMode(bool overlay)
    {
        if (BattleContext.GameMode != GameMode.TUTORIAL) return;
        if (WorldObject.GetComponentInParent<Canvas>(includeInactive: true).OrNull() is { } canvas)
            canvas.Mode = overlay ? CanvasMode.Overlay : CanvasMode.Camera;
    }

    protected override void Construct()
    {
        ChangeCanvasMode(true);
        SetToBlack();
    }

    protected override void Release() { }

    IEnumerator Fade(bool toBlack, float fadeNeedTime)
    {
        yield return null;
        yield return Run(toBlack, fadeNeedTime);
        if (!toBlack) SetSpriteActive(false);
    }

    IEnumerator OutAndIn(float delay)
    {
        if (delay > 0) yield return new WaitRealSeconds(delay);
        if (!IsBlack) yield return Run(toBlack: true, OutAndInSeconds);
        yield return Run(toBlack: false, OutAndInSeconds);
        SetToTransparent();
    }

    IEnumerator Run(bool toBlack, float seconds)
    {
        var start = Time.RealSinceStartup;
        Show(toBlack && seconds > 0 ? 0 : 1);
        while (Time.RealSinceStartup - start < seconds)
        {
            yield return null;
            var part = Mathx.Clamp01((float)(Time.RealSinceStartup - start) / seconds);
            SetSpriteAlpha(toBlack ? part : 1 - part);
        }
    }

    void Show(float alpha)
    {
        SetSpriteActive(true);
        SetSpriteAlpha(alpha);
    }
}
