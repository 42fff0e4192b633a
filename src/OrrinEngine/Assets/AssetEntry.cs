namespace OrrinEngine;

/// <summary>What was read from one file. Once unloaded it is still the same object for as long as anybody holds it.</summary>
sealed class AssetEntry
{
    EngineObject? held;
    WeakReference<EngineObject>? seen;

    public int OpenHandles;

    /// <summary>Its file could not be read, and is not tried again.</summary>
    public bool HasFailed;

    public EngineObject? Asset
    {
        get
        {
            if (!held.Exists() && seen != null && seen.TryGetTarget(out var alive)) held = alive;
            return held.OrNull();
        }
        set
        {
            held = value;
            seen = !value.Exists() ? null : new WeakReference<EngineObject>(value);
        }
    }

    public void LetGo() => held = null;
}
