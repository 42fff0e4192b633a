namespace OrrinEngine;

/// <summary>Keeps an asset loaded until it is disposed. Leaving one open is no fault: once nobody has it any more it counts as closed.</summary>
public sealed class AssetHandle<T> : IDisposable where T : EngineObject
{
    AssetEntry? entry;

    internal AssetHandle(string key, AssetEntry? entry, T? asset)
    {
        Key = key;
        Asset = asset;
        this.entry = entry;
        entry?.Open();
    }

    ~AssetHandle() => entry?.Close();

    public string Key { get; }

    /// <summary>Null when there is no such asset, or one of another class.</summary>
    public T? Asset { get; }

    public void Dispose()
    {
        entry?.Close();
        entry = null;
        GC.SuppressFinalize(this);
    }
}
