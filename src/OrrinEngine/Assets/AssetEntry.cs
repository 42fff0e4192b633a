namespace OrrinEngine;

/// <summary>What a reader made of a file. Once unloaded it is still the same object for as long as anybody holds it.</summary>
sealed class AssetEntry(AssetFile file, AssetReader reader)
{
    EngineObject? held;
    WeakReference<EngineObject>? seen;
    bool hasFailed;
    int openHandles;

    public bool IsInUse => openHandles > 0;

    /// <summary>Null before the file is read, and when it could not be.</summary>
    public EngineObject? Asset => held.OrNull();

    /// <summary>Makes sure that the asset is there. A broken file is not tried again.</summary>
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

    /// <summary>May be called from any thread, since forgotten handles are closed by the garbage collector.</summary>
    public void Close() => Interlocked.Decrement(ref openHandles);

    public void LetGo() => held = null;
}
