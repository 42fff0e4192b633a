namespace OrrinEngine;

/// <summary>Converts a file's path to the key under which it is loaded.</summary>
static class AssetKeys
{
    const string Scripts = "lua/";

    /// <summary>The key of a path: "ui_prefab/TargetRect.json" becomes "ui_prefab_TargetRect", and scripts are "battle.BattleManager.lua".</summary>
    public static string Of(string path) =>
        path.StartsWith(Scripts, StringComparison.OrdinalIgnoreCase)
            ? path[Scripts.Length..].Replace('/', '.')
            : OfName(path[..^Path.GetExtension(path).Length]);

    /// <summary>The key for a path that has no extension.</summary>
    public static string OfName(string name) => name.Replace('/', '_');
}
