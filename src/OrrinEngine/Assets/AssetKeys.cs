namespace OrrinEngine;

/// <summary>How a file's path becomes the key that asks for it.</summary>
static class AssetKeys
{
    const string Scripts = "lua/";

    /// <summary>"ui_prefab/TargetRect.json" is "ui_prefab_TargetRect"; scripts are "battle.BattleManager.lua".</summary>
    public static string OfPackage(string path) =>
        path.StartsWith(Scripts, StringComparison.OrdinalIgnoreCase)
            ? path[Scripts.Length..].Replace('/', '.')
            : WithoutEnding(path).Replace('/', '_');

    /// <summary>Built-in files keep their path: "Logo/loading_logo_EN".</summary>
    public static string OfResource(string path) => WithoutEnding(path);

    static string WithoutEnding(string path) => path[..^Path.GetExtension(path).Length];
}
