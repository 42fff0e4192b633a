namespace OrrinEngine;

/// <summary>All readers there are, found by their class.</summary>
[KeptState("A cache of what reflection or the compiler found.")]
static class AssetReaders
{
    static readonly List<AssetReader> all = [];
    static int assembliesSeen;

    /// <summary>All readers that handle an extension.</summary>
    public static List<AssetReader> For(string ending)
    {
        var assemblies = EngineAssemblies.All;
        for (; assembliesSeen < assemblies.Count; assembliesSeen++)
            foreach (var type in assemblies[assembliesSeen].GetTypes())
                if (!type.IsAbstract && type.IsSubclassOf(typeof(AssetReader)))
                    all.Add((AssetReader)Activator.CreateInstance(type, nonPublic: true)!);

        return all.FindAll(reader => reader.Endings.Contains(ending));
    }

    /// <summary>The reader that makes the wanted class, a derived one, or a base class whose asset may turn out to be of the wanted class.</summary>
    public static AssetReader? Find(string ending, Type wanted)
    {
        if (wanted == typeof(TextAsset)) return TextAssetReader.Instance;
        var fitting = For(ending);
        return fitting.Find(reader => reader.Makes == wanted)
            ?? fitting.Find(reader => reader.Makes.IsAssignableTo(wanted))
            ?? fitting.Find(reader => reader.Makes.IsAssignableFrom(wanted));
    }
}
