namespace OrrinEngine;

/// <summary>How a file's path becomes the key that asks for it.</summary>
static class AssetKeys
{
    const string Scripts = "lua/";

    /// <summary>"ui_prefab/TargetRect.json" is "ui_prefab_TargetRect"; scripts are "battle.BattleManager.lua".</summary>
    public static string Of(string path) =>
        path.StartsWith(Scripts, StringComparison.OrdinalIgnoreCase)
            ? path[Scripts.Length..].Replace('/', '.')
            : OfName(path[..^Path.GetExtension(path).Length]);

    /// <summary>The key for a path that has no extension.</summary>
    public static string OfName(string name) => name.Replace('/', '_');
}
