namespace OrrinEngine;

/// <summary>Base of all readers; each reads one kind of file. Classes that derive from <see cref="AssetReader{T}"/> are found without registration.</summary>
public abstract class AssetReader
{
    private protected AssetReader(Type makes, string[] endings) => (Makes, Endings) = (makes, endings);

    /// <summary>The class of the assets that this reader makes. If several readers share an extension, the requested class decides.</summary>
    public Type Makes { get; }

    /// <summary>The extensions that this reader handles, with dot and in lower case: ".png".</summary>
    public IReadOnlyList<string> Endings { get; }

    /// <summary>Reads the asset. Mistakes in the file are added to the file's list.</summary>
    /// <param name="isComplete">True also waits for the parts that are read in the background.</param>
    internal EngineObject? TryRead(AssetFile file, bool isComplete = false)
    {
        file.Mistakes.Clear();
        try
        {
            var asset = ReadAny(file);
            asset.Name = file.Name;
            if (isComplete) CompleteAny(asset);
            return asset;
        }
        catch (Exception error)
        {
            file.Report(error);
            return null;
        }
    }

    private protected abstract EngineObject ReadAny(AssetFile file);

    private protected abstract void CompleteAny(EngineObject asset);
}
