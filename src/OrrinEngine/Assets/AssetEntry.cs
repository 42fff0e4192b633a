namespace OrrinEngine;

/// <summary>The asset made from a file. After unloading it remains the same object for as long as anything references it.</summary>
sealed class AssetEntry(AssetFile file, AssetReader reader)
{
    EngineObject? held;
    WeakReference<EngineObject>? seen;
    bool hasFailed;
    int openHandles;

    public bool IsInUse => openHandles > 0;

    /// <summary>The loaded asset. Null before the file is read, and when reading it failed.</summary>
    public EngineObject? Asset => held.OrNull();

    /// <summary>Loads the asset if it isn't loaded yet. A broken file is not tried again.</summary>
    public bool Read()
    {
        if (held.Exists()) return true;
        if (hasFailed) return false;
        if (seen == null || !seen.TryGetTarget(out held) || !held.Exists())
        {
            hasFailed = true; // while the file is being read: a file that refers to itself finds nothing
            held = reader.TryRead(file);
            hasFailed = !held.Exists();
            file.LogMistakes();
            if (held.Exists()) seen = new WeakReference<EngineObject>(held);
        }

        return held.Exists();
    }

    public void Open() => Interlocked.Increment(ref openHandles);

    /// <summary>Releases one handle. Any thread may call it, because the garbage collector's finaliser closes forgotten handles.</summary>
    public void Close() => Interlocked.Decrement(ref openHandles);

    public void LetGo() => held = null;
}
