namespace Zarn;

/// <summary>Rotates a displayed model slowly, except while the player drags it and shortly after.</summary>
public class PlaneSpin : SceneBehaviour
{
    [Stored] public Vector3 rotationsPerSecond = new(0, 0.1f, 0);

    /// <summary>Seconds from a release until the rotation continues.</summary>
    [Stored] public float delayTime = 2;

    bool canSpin = true;

    public void ApplyDelta(float delta) => Transform.Rotate(rotationsPerSecond * delta * 360);

    public void OnPress(bool isPressed)
    {
        CancelCalls();
        if (isPressed) canSpin = false;
        else CallLater(nameof(Spin), delayTime);
    }

    public void Spin() => canSpin = true;

    /// <summary>Doubles the delay.</summary>
    public void SetPlaneSpin() => delayTime *= 2;

    /// <summary>Hides or shows the whole interface.</summary>
    public void OnDoubleClick()
    {
        if (PageMgr.UICam.OrNull() is { } camera) camera.Enabled = !camera.Enabled;
    }

    protected override void OnUpdate()
    {
        if (canSpin) ApplyDelta(Time.Delta);
    }
}
