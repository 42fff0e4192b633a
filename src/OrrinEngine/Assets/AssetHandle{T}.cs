namespace OrrinEngine;

/// <summary>Keeps an asset loaded until it is disposed. A handle that is never disposed does no harm: the garbage collector closes it.</summary>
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

    /// <summary>The asset. Null when there is none with that key, or when it has another class.</summary>
    public T? Asset { get; }

    public void Dispose()
    {
        entry?.Close();
        entry = null;
        GC.SuppressFinalize(this);
    }
}
