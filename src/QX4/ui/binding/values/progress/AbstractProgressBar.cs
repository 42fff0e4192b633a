namespace UIBinding;

/// <summary>Base of progress bars.</summary>
public abstract class AbstractProgressBar : SceneBehaviour
{
    [Stored] public ProgressBarDirection Direction;

    float _value;

    /// <summary>The progress, limited to 0 to 1.</summary>
    public virtual float Value
    {
        get => _value;
        set
        {
            _value = Math.Clamp(value, 0, 1);
            Show(_value);
        }
    }

    protected abstract void Show(float value);
}
