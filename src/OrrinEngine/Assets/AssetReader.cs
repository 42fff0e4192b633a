namespace OrrinEngine;

/// <summary>Reads one kind of file. Deriving from <see cref="AssetReader{T}"/> is all it takes to be found.</summary>
public abstract class AssetReader
{
    private protected AssetReader(Type makes, string[] endings) => (Makes, Endings) = (makes, endings);

    /// <summary>The class it makes. Several readers may share an ending: the class asked for decides.</summary>
    public Type Makes { get; }

    /// <summary>With dot and in lower case: ".png".</summary>
    public IReadOnlyList<string> Endings { get; }

    /// <summary>Reads the asset; what is wrong with the file is then in its list of mistakes.</summary>
    /// <param name="isComplete">Also waits for what is read in the background.</param>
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
