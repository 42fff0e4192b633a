namespace OrrinEngine;

/// <summary>All readers there are, found by their class.</summary>
static class AssetReaders
{
    static readonly List<AssetReader> all = [];
    static int assembliesSeen;

    /// <summary>The reader that makes what is asked for from such a file.</summary>
    public static AssetReader? Find(string ending, Type wanted)
    {
        Collect();
        return all.Find(reader => reader.Endings.Contains(ending) && wanted.IsAssignableFrom(reader.Makes))
            ?? (wanted.IsAssignableFrom(typeof(TextAsset)) ? TextAssetReader.Instance : null);
    }

    public static IEnumerable<AssetReader> For(string ending)
    {
        Collect();
        return all.Where(reader => reader.Endings.Contains(ending));
    }

    static void Collect()
    {
        var assemblies = EngineAssemblies.All;
        for (; assembliesSeen < assemblies.Count; assembliesSeen++)
            foreach (var type in assemblies[assembliesSeen].GetTypes())
                if (!type.IsAbstract && type.IsSubclassOf(typeof(AssetReader)))
                    all.Add((AssetReader)Activator.CreateInstance(type, nonPublic: true)!);
    }
}
