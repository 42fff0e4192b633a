using System.Globalization;

namespace UIBinding;

/// <summary>Animates a label's number to a new value: by ones for a second, then in steps like 111. An image can wobble meanwhile.</summary>
public class VistaRollTextBinding : ValueBinding<object?>
{
    /// <summary>Seconds between steps at normal speed.</summary>
    public const float TXT_FRAME_INTERVAL = 0.05f;

    [Stored] public string Format = "{0}";
    [Stored] public Text? label;
    [Stored] public bool ignoreTimeScale = true;

    /// <summary>Shows the first value without an animation.</summary>
    [Stored] public bool ignoreFirst = true;

    [Stored] public float rollSpeed = 1;

    /// <summary>Shows all values without an animation.</summary>
    [Stored] public bool isForbidden;

    [Stored] public Transform? targetImg;
    [Stored] public float deformDuration = 1;

    /// <summary>The share by which the image shrinks, over the duration of the wobble.</summary>
    [Stored] public AnimationCurve deformEase = Wobble();

    int targetValue;
    int curValue;
    bool isSet;
    bool firstImageTweenIgnored;
    double lastFrameTime;
    double lastSetNewValueTime;
    string? localizedFormat;
    Tween? imgTweener;

    public double NowTime => ignoreTimeScale ? Time.RealSinceStartup : Time.Now;

    float UpdateInterval => rollSpeed == 0 ? TXT_FRAME_INTERVAL : TXT_FRAME_INTERVAL / rollSpeed;

    public object? GetRawValue() => GetTextValue(BoundProperty);

    public int CalcStep(int from, int to)
    {
        if (NowTime - lastSetNewValueTime <= 1) return to > from ? 1 : -1;
        var (distance, step) = ((long)to - from, 0L);
        while (step * 10 + 1 <= Math.Abs(distance)) step = step * 10 + 1;
        return (int)step * Math.Sign(distance);
    }

    /// <summary>Plays the wobble. The first call is ignored, because it happens when the page opens.</summary>
    public void PlayImageTween()
    {
        if (!firstImageTweenIgnored) firstImageTweenIgnored = true;
        else if (imgTweener != null) imgTweener.Restart();
        else if (targetImg.OrNull() is { } image)
            imgTweener = Tweens.To(() => Transform.LocalScale, scale => image.LocalScale = scale, Vector3.Zero, deformDuration, this)
                .SetEase(deformEase).SetClock(Clock.Unscaled).Keep();
    }

    /// <summary>Shows a number without an animation.</summary>
    public virtual void ApplyNewIntValue(int newValue)
    {
        if (!label.Exists()) return;
        curValue = newValue;
        Show(newValue);
    }

    /// <summary>Shows a text with the format applied, without an animation.</summary>
    public void ApplyNewValue(string newValue) => Show(newValue);

    internal static AnimationCurve Wobble() => new(
        new(0, 0, 0.2390434f, 0.2390434f), new(0.2f, -0.4f, 1.000017f, 1.000017f), new(0.27f, 0.25f, 2.048463f, 2.048463f),
        new(0.38f, -0.2f, 1.409352f, 1.409352f), new(0.5f, 0.2f, 2.300143f, 2.300143f), new(0.65f, -0.1f, 0.5501582f, 0.5501582f),
        new(0.85f, 0.1f, 0.1097313f, 0.1097313f), new(1, 0, 1, 1));

    protected override void FindWidgets() => FindWidget(ref label);

    protected override Property? FindProperty() => FillTextProperties(ref Path, ProcessedPath);

    protected override object? Read(Property? property) => GetTextValue(property) switch
    {
        long whole when property is ScriptProperty => int.CreateSaturating(whole),
        var other => other,
    };

    protected override void ApplyNewValue(object? value)
    {
        if (value is int number) RollTo(number);
        else if (value != null || BoundProperty is not ScriptProperty) Log.Error("VistaRollTextBinding need bind int type!", WorldObject);
    }

    protected override void OnEnabled()
    {
        if (curValue != targetValue) ApplyNewIntValue(targetValue);
    }

    protected override void OnUpdate()
    {
        if (isForbidden || NowTime - lastFrameTime <= UpdateInterval) return;
        lastFrameTime = NowTime;
        if (curValue != targetValue) ApplyNewIntValue(curValue + CalcStep(curValue, targetValue));
    }

    void RollTo(int value)
    {
        if (isForbidden || ignoreFirst && !isSet) ApplyNewIntValue(value);
        else PlayImageTween();
        isSet = true;
        targetValue = value;
        lastSetNewValueTime = NowTime;
    }

    void Show(object value)
    {
        localizedFormat ??= TextBinding.LocalizeFormat(Format, TextBinding.I18NModifier);
        if (label.Exists()) label.text = string.Format(CultureInfo.InvariantCulture, localizedFormat, value);
    }
}
