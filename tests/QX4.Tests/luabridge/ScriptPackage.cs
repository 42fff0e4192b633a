namespace QX4.Tests.LuaBridge;

/// <summary>A fresh world with an asset package that holds nothing but the scripts of a test.</summary>
sealed class ScriptPackage : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("scripts").FullName;

    public ScriptPackage()
    {
        Engine.Reset();
        Write();
    }

    /// <summary>Adds scripts by module name, or replaces them.</summary>
    public void Write(params ReadOnlySpan<(string Module, string Text)> scripts)
    {
        foreach (var (module, text) in scripts) WriteFile($"lua/{module.Replace('.', '/')}.lua", text);
        Assets.UnloadAll();
        Assets.Package = new AssetPackage("Scripts", folder: folder);
    }

    public void WriteFile(string path, string text)
    {
        var file = Path.Combine(folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    public void Dispose()
    {
        Engine.Reset();
        Directory.Delete(folder, recursive: true);
    }
}
