/*
 * Gives each test a temporary content folder and a reset engine, and collects the errors logged
 * between constructor and Dispose; derived tests fill the folder through Write.
 */
namespace OrrinEngine.Tests;

/// <summary>A package folder of its own for a test, in a fresh world, and the errors logged meanwhile.</summary>
public abstract class ContentFixture : IDisposable
{
    protected readonly string Folder = Directory.CreateTempSubdirectory("content").FullName;
    protected readonly List<string> Errors = [];

    protected ContentFixture()
    {
        Engine.Reset();
        Log.Written += Collect;
    }

    public virtual void Dispose()
    {
        // Log.Written is static and would otherwise keep the fixture alive and go on filling its
        // list.
        Log.Written -= Collect;
        Engine.Reset();
        Directory.Delete(Folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    protected void Write(string path, string text)
    {
        var location = Path.Combine(Folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(location)!);
        File.WriteAllText(location, text);
        // Assets already loaded are dropped, so that later loads come from the new package.
        Assets.UnloadAll();
        Assets.Package = new AssetPackage("Test", folder: Folder);
    }

    void Collect(LogLevel level, string line)
    {
        if (level == LogLevel.Error) Errors.Add(line);
    }
}
