namespace OrrinEngine;

/// <summary>A tween described by a template. It can be started again and again.</summary>
public sealed class TweenAnimation : SceneBehaviour
{
    Tween? tween;

    [Stored] public TweenKind Changes { get; set; }

    [Stored] public Vector3 End { get; set; }

    [Stored] public Color EndColor { get; set; } = Color.White;

    /// <summary>Runs from the given value to the present one instead of the other way round.</summary>
    [Stored] public bool IsFrom { get; set; }

    [Stored] public float Duration { get; set; } = 1;

    [Stored] public float Delay { get; set; }

    [Stored] public Ease Ease { get; set; } = Ease.OutQuad;

    /// <summary>Replaces the ease with a curve.</summary>
    [Stored] public AnimationCurve? Curve { get; set; }

    /// <summary>Number of loops; -1 for ever.</summary>
    [Stored] public int Loops { get; set; } = 1;

    [Stored] public bool IsYoyo { get; set; }

    [Stored] public Clock Clock { get; set; }

    /// <summary>Starts by itself when the object does.</summary>
    [Stored] public bool PlaysOnStart { get; set; } = true;

    /// <summary>The tween, created on first access. It waits until it is played or added to a sequence.</summary>
    public Tween Tween => tween is { IsActive: true } ? tween : tween = Make();

    public void Play() => Tween.Play();

    public void Restart() => Tween.Restart();

    /// <summary>Returns the object to the start and pauses there.</summary>
    public void Rewind() => Tween.Rewind();

    protected internal override void OnStart()
    {
        if (PlaysOnStart) Play();
    }

    Tween Make()
    {
        Tween made = Changes switch
        {
            TweenKind.Position => Ready(Transform.TweenLocalPosition(End, Duration)),
            TweenKind.Rotation => Ready(Transform.TweenLocalRotation(Mathx.Euler(End), Duration)),
            TweenKind.Scale => Ready(Transform.TweenScale(End, Duration)),
            TweenKind.AnchoredPosition => Ready(Part<RectTransform>().TweenAnchoredPosition(new Vector2(End.X, End.Y), Duration)),
            TweenKind.Size => Ready(Part<RectTransform>().TweenSize(new Vector2(End.X, End.Y), Duration)),
            TweenKind.Color => Ready(Part<Graphic>().TweenColor(EndColor, Duration)),
            _ => Ready(GetComponent<CanvasGroup>().OrNull() is { } group ? group.TweenAlpha(End.X, Duration) : Part<Graphic>().TweenAlpha(End.X, Duration)),
        };
        if (Curve != null) made.SetEase(Curve);
        made.SetDelay(Delay).SetLoops(Loops, IsYoyo).SetClock(Clock).Keep().Pause();
        return made;
    }

    ValueTween<T> Ready<T>(ValueTween<T> value)
    {
        value.SetEase(Ease);
        return IsFrom ? value.AsFrom() : value;
    }

    T Part<T>() where T : Component =>
        GetComponent<T>().OrNull() ?? throw new InvalidOperationException($"\"{Name}\" has no {typeof(T).Name} whose {Changes} could change.");
}
