namespace QX4.Tests;

/// <summary>Puts a test's own files in the place of the asset package.</summary>
static class TestContent
{
    public static void Use(params ReadOnlySpan<(string Path, string Text)> files)
    {
        var folder = Path.Combine(Host.DataFolder, "content");
        foreach (var (path, text) in files)
        {
            var file = Path.Combine(folder, path);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, text);
        }

        Assets.Package = new AssetPackage("Test", folder: folder);
    }
}
