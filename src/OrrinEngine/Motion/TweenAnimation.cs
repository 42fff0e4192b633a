namespace OrrinEngine;

/// <summary>A tween that a template describes: it can be started again and again.</summary>
public sealed class TweenAnimation : SceneBehaviour
{
    Tween? tween;

    [Stored] public TweenKind Changes { get; set; }

    [Stored] public Vector3 End { get; set; }

    [Stored] public Color EndColor { get; set; } = Color.White;

    /// <summary>Runs from the given end to where the object is, instead of the other way.</summary>
    [Stored] public bool IsFrom { get; set; }

    [Stored] public float Duration { get; set; } = 1;

    [Stored] public float Delay { get; set; }

    [Stored] public Ease Ease { get; set; } = Ease.OutQuad;

    /// <summary>Takes the place of the ease.</summary>
    [Stored] public AnimationCurve? Curve { get; set; }

    /// <summary>Runs in all; -1 is for ever.</summary>
    [Stored] public int Loops { get; set; } = 1;

    [Stored] public bool IsYoyo { get; set; }

    [Stored] public Clock Clock { get; set; }

    /// <summary>Begins by itself when the object first does.</summary>
    [Stored] public bool PlaysOnStart { get; set; } = true;

    /// <summary>Made when first asked for; waits to be played, or to be taken into a sequence.</summary>
    public Tween Tween => tween is { IsActive: true } ? tween : tween = Make();

    public void Play() => Tween.Play();

    public void Restart() => Tween.Restart();

    /// <summary>Puts the object back to the start and keeps it there.</summary>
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
