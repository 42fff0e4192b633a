namespace Zarn.ZarnID;

/// <summary>Loads the account centre's assets and keeps them loaded unless they are released explicitly.</summary>
/// <remarks>The engine loads without waiting, so the returned tasks are complete.</remarks>
public static class Loader
{
    /// <summary>The prefix of the keys of the account centre's assets.</summary>
    public const string Prefix = "zarnid_res_";

    static readonly Dictionary<string, AssetHandle<EngineObject>> assetHandles = [];

    /// <summary>Loads an asset; null if there is none or it has another class. A failed load is retried the next time.</summary>
    public static T? LoadAsset<T>(string key, bool releaseAfterLoad) where T : EngineObject
    {
        if (assetHandles.TryGetValue(key, out var known)) return known.Asset as T;
        var handle = Assets.Load(key, typeof(T));
        var asset = handle.Asset as T;
        if (releaseAfterLoad || !asset.Exists()) handle.Dispose();
        else assetHandles[key] = handle;
        return asset.OrNull();
    }

    /// <inheritdoc cref="LoadAsset{T}"/>
    public static Task<T?> LoadAssetAsync<T>(string key, bool releaseAfterLoad) where T : EngineObject =>
        Task.FromResult(LoadAsset<T>(key, releaseAfterLoad));

    /// <summary>Loads one of the account centre's own assets by its short name.</summary>
    public static async Task<T?> LoadZarnIDAssetAsync<T>(string key, bool releaseAfterLoad) where T : EngineObject
    {
        var asset = await LoadAssetAsync<T>(Prefix + key, releaseAfterLoad);
        if (!asset.Exists()) Log.Error($"Load ZarnID Asset Failed: {Prefix}{key}");
        return asset;
    }

    /// <summary>Loads a game's icon, if possible in the channel's version.</summary>
    public static Task<Texture?> LoadGameIconAsync(string? gameSymbol, string? channelId)
    {
        var plain = $"{Prefix}Icon_{gameSymbol}";
        return LoadAssetAsync<Texture>(Array.Find(VariantsFor(channelId ?? ""), variant => Assets.Has(plain + variant)) is { } found ? plain + found : plain, releaseAfterLoad: false);
    }

    static string[] VariantsFor(string channelId)
    {
        string[] google = ["_GooglePlay_Zarn", "_GooglePlay_Zarn_New"];
        string[] partners = channelId.Contains("Admob") || channelId.Contains("Quillmar") ? ["_GooglePlay_Admob", "_GooglePlay_Quillmar", .. google] : [];
        return [$"_{channelId}", .. partners, .. channelId.Contains("GooglePlay") ? google : []];
    }

    [ResetState]
    static void Reset() => assetHandles.Clear();
}
