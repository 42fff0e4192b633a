/*
 * Builds what an update test needs in a temporary folder: an old package as the shipped one, a
 * newer one written out for download, and a local web server that offers it. The constructor lays
 * out the files, starts the server and then calls StartWorld, which needs the server's URL and
 * key. StartWorld can be called again to play a restart, because the data folder stays the same
 * while the engine is reset. Dispose stops the engine before the server and deletes the folder
 * last.
 */
using Servers;
using Zarn;

namespace QX4.Tests;

/// <summary>A small shipped package, a server with a newer one, and a player who watches the update.</summary>
public abstract class UpdateFixture : IDisposable
{
    /// <summary>
    /// The last number is the minute of the day: Write stamps files with 10:00 UTC, and 10 * 60 =
    /// 600.
    /// </summary>
    protected const string Old = "2024-01-05-600";
    protected const string New = "2024-01-06-1";

    readonly string folder = Directory.CreateTempSubdirectory("update").FullName;

    protected UpdateFixture()
    {
        Engine.Reset();
        Write("old/config/same.json", "same");
        Write("old/config/changed.json", "old");
        // Files under hd/ belong to HighQuality only, since the main asset takes everything and
        // then excludes them.
        Write("old/tags.json", """{ "mainAsset": ["*", "!hd/*"], "HighQuality": ["hd/*"] }""");

        // Against the old package one file is equal, one differs and two are new, one of these in
        // the HighQuality part.
        Write("new/config/same.json", "same");
        Write("new/config/changed.json", "new");
        Write("new/config/large.json", new string('y', 300_000));
        Write("new/hd/coat.txt", new string('x', 100_000));
        File.Copy(PathOf("old/tags.json"), PathOf("new/tags.json"));
        PackageWriter.Write(PathOf("remote"), New, PathOf("new"));

        // Starting on the thread pool keeps the blocking wait from holding up a continuation that
        // wants the test's own context.
        Server = Task.Run(() => WebServer.Start()).Result;
        Server.PackageFolder = PathOf("remote");
        StartWorld();
    }

    protected WebServer Server { get; }

    public void Dispose()
    {
        Engine.Reset();
        Task.Run(async () => await Server.DisposeAsync()).Wait();
        Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    protected string PathOf(string name) => Path.Combine(folder, name);

    /// <summary>A new process on the same machine.</summary>
    protected void StartWorld()
    {
        // Must come first, as the host values and settings below would otherwise be set on the
        // world that is being left.
        Engine.Reset();
        Host.DataFolder = PathOf("data");
        ContentFolder.Package = PathOf("old");
        Host.Reachability = Reachability.LocalNetwork;
        Settings.Set("server.state", Server.Url + StateService.Path);
        Settings.Set("server.stateKey", Server.State.Key);
        var checker = ServerStateChecker.Inst;
        checker.GameSymbol = "qx4";
        checker.GameVersion = "1.0.0";
        checker.Platform = "Official";
        checker.ChannelId = "official";
    }

    protected static string Text(string key) => Assets.Load<TextAsset>(key).Asset!.Text;

    /// <summary>Runs frames until something has happened.</summary>
    protected static void RunUntil(Func<bool> condition)
    {
        for (var frame = 0; !condition(); frame++)
        {
            // Fails a test that would otherwise hang. With at least a millisecond of sleep per
            // frame, the limit is 5 seconds or more of real time.
            Assert.True(frame < 5000, "It never happened.");
            Engine.Step();
            // Gives the server and other threads real time to work, which engine frames alone do
            // not.
            Thread.Sleep(1);
        }
    }

    /// <summary>The time of its files is the shipped package's version.</summary>
    protected void Write(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(PathOf(path))!);
        File.WriteAllText(PathOf(path), text);
        File.SetLastWriteTimeUtc(PathOf(path), new DateTime(2024, 1, 5, 10, 0, 0, DateTimeKind.Utc));
    }
}
