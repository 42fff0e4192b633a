namespace UIBinding;

/// <summary>Base of progress bars.</summary>
public abstract class AbstractProgressBar : SceneBehaviour
{
    [Stored] public ProgressBarDirection Direction;

    float value;

    /// <summary>The progress, limited to 0 to 1.</summary>
    public virtual float Value
    {
        get => value;
        set
        {
            this.value = Math.Clamp(value, 0, 1);
            Show(this.value);
        }
    }

    protected abstract void Show(float value);
}
