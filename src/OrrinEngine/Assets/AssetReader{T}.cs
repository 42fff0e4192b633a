namespace OrrinEngine;

/// <summary>Makes assets of one class from files with certain endings.</summary>
public abstract class AssetReader<T>(params string[] endings) : AssetReader(typeof(T), endings) where T : EngineObject
{
    /// <summary>Makes the asset. Throws when the file is broken; the message is logged with the file's path.</summary>
    protected abstract T Read(AssetFile file);

    /// <summary>Waits for the reader's background work and rethrows its errors. Used by the content check.</summary>
    protected virtual void Complete(T asset) { }

    private protected sealed override void CompleteAny(EngineObject asset) => Complete((T)asset);

    private protected sealed override EngineObject ReadAny(AssetFile file) => Read(file);
}
