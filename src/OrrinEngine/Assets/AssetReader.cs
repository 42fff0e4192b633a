namespace OrrinEngine;

/// <summary>Reads one kind of file. Deriving from <see cref="AssetReader{T}"/> is all it takes to be found.</summary>
public abstract class AssetReader
{
    private protected AssetReader(Type makes, string[] endings) => (Makes, Endings) = (makes, endings);

    /// <summary>The class it makes. Several readers may share an ending: the class asked for decides.</summary>
    public Type Makes { get; }

    /// <summary>With dot and in lower case: ".png".</summary>
    public IReadOnlyList<string> Endings { get; }

    internal abstract EngineObject ReadAny(AssetFile file);
}
