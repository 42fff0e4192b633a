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
    internal EngineObject? TryRead(AssetFile file)
    {
        file.Mistakes.Clear();
        try
        {
            var asset = ReadAny(file);
            asset.Name = file.Name;
            return asset;
        }
        catch (Exception error)
        {
            file.Report(error);
            return null;
        }
    }

    private protected abstract EngineObject ReadAny(AssetFile file);
}
