using UIBinding;

namespace ZarnGUI;

/// <summary>Base of bindings that switch or animate between two values, controlled by a <see cref="CurveStatus"/>. They run in physics steps.</summary>
public abstract class CurveBinding<T> : IndexActiveBinding where T : struct
{
    /// <summary>Progress over the share of the duration. The animation ends when it reaches 1.</summary>
    [Stored] public AnimationCurve Curve = AnimationCurve.EaseInOut();

    [Stored] public float DurationTime;

    /// <summary>Swaps the two values.</summary>
    [Stored] public bool Invert;

    /// <summary>The path of a command that is called when an animation ends.</summary>
    [Stored] public string FinishCallBack = "";

    /// <summary>A note for authors.</summary>
    [Stored] public string UseMethod = "Read CurveStatus";

    /// <summary>The running animation; <see cref="CurveStatus.Normal"/> for none.</summary>
    public CurveStatus curValue;

    protected Action? Action;

    T defaultValue;
    float executeTime;

    /// <summary>The animated value.</summary>
    protected abstract T Value { get; set; }

    protected abstract (T Active, T Deactive) Ends { get; }

    public override void Bind()
    {
        base.Bind();
        if (GetModelView(ref FinishCallBack).OrNull() is { } view) IsPropertyFound = (Action = view.FindAction(FinishCallBack)) != null;
    }

    public override void Unbind()
    {
        base.Unbind();
        Action = null;
    }

    protected abstract T Blend(T from, T to, float share);

    protected override void FindWidgets() => defaultValue = Value;

    protected override void ApplyNewValue(int index)
    {
        if (Jump(index) && (CurveStatus)index != curValue) (curValue, executeTime) = ((CurveStatus)index, 0);
    }

    protected override void OnFixedUpdate()
    {
        if (curValue == CurveStatus.Normal) return;
        executeTime += Time.FixedDelta;
        var progress = Curve.Evaluate(DurationTime > 0 ? Math.Min(1, executeTime / DurationTime) : 1);
        Value = Blend(End(curValue == CurveStatus.Deactive), End(curValue == CurveStatus.Active), Math.Clamp(progress, 0, 1));
        if (progress >= 1) Finish();
    }

    /// <summary>Completes a running animation immediately.</summary>
    protected override void OnDisabled()
    {
        if (curValue == CurveStatus.Normal) return;
        Value = End(curValue == CurveStatus.Active);
        Finish();
    }

    protected T End(bool active) => active != Invert ? Ends.Active : Ends.Deactive;

    /// <summary>Sets the initial value of a status. True if an animation follows.</summary>
    protected bool Jump(int index)
    {
        var status = (CurveStatus)index;
        if (status == CurveStatus.Normal) Value = defaultValue;
        else if (status != CurveStatus.Nor_Normal) Value = End(status is CurveStatus.Deactive or CurveStatus.Nor_Act);
        return status is CurveStatus.Active or CurveStatus.Deactive or > CurveStatus.Nor_Normal;
    }

    void Finish()
    {
        curValue = CurveStatus.Normal;
        Action?.Invoke();
    }
}
