namespace OrrinEngine;

/// <summary>Makes assets of one class from files with certain endings.</summary>
public abstract class AssetReader<T>(params string[] endings) : AssetReader(typeof(T), endings) where T : EngineObject
{
    /// <summary>Throws when the file is broken; the message goes to the log with the file's path.</summary>
    protected abstract T Read(AssetFile file);

    /// <summary>Waits for what a reader does in the background, and throws what went wrong there. For the content check.</summary>
    protected virtual void Complete(T asset) { }

    private protected sealed override void CompleteAny(EngineObject asset) => Complete((T)asset);

    private protected sealed override EngineObject ReadAny(AssetFile file) => Read(file);
}
