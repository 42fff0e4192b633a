/*
 * Moves a content package from its built-in version to a newer one that a local web server offers,
 * and checks that a failure on the way leaves a version that works. The constructor fills Folder
 * with the old files and remote with the new list and files. Open stands for a start of the game:
 * it makes a new AssetPackage over the same folders. From there a test goes through FetchUpdate,
 * CreateDownloader, Run and SwitchTo, while the helper Run steps the engine until the task is
 * done.
 */
using System.Text.RegularExpressions;
using Servers;

namespace OrrinEngine.Tests;

public sealed class PackageTests : ContentFixture
{
    const string Old = "2024-01-05-600";
    const string New = "2024-01-06-1";

    readonly string remote = Directory.CreateTempSubdirectory("remote").FullName;
    /// <summary>
    /// Started on a pool thread, so that blocking on Result cannot hold up a continuation that
    /// needs this thread.
    /// </summary>
    readonly WebServer server = Task.Run(() => WebServer.Start()).Result;

    public PackageTests()
    {
        server.PackageFolder = remote;
        Write("config/same.json", "same");
        Write("config/changed.json", "old");
        Write("config/gone.json", "gone");
        Write("tags.json", """{ "mainAsset": ["*", "!hd/*"], "HighQuality": ["hd/*"] }""");
        // The built-in version is named after the write time of the files: 10:00 UTC on 5 January
        // is minute 600 of that day, which gives Old.
        foreach (var file in Directory.EnumerateFiles(Folder, "*", SearchOption.AllDirectories))
            File.SetLastWriteTimeUtc(file, new DateTime(2024, 1, 5, 10, 0, 0, DateTimeKind.Utc));

        var next = Directory.CreateTempSubdirectory("next").FullName;
        // Against the old files, same.json is unchanged, changed.json differs at an equal size of
        // 3 bytes, large.txt is new and gone.json is missing.
        foreach (var (path, text) in new[] { ("same.json", "same"), ("changed.json", "new"), ("large.txt", new string('y', 200_000)) })
        {
            Directory.CreateDirectory(Path.Combine(next, "config"));
            File.WriteAllText(Path.Combine(next, "config", path), text);
        }

        Directory.CreateDirectory(Path.Combine(next, "hd"));
        File.WriteAllText(Path.Combine(next, "hd", "coat.txt"), new string('x', 300_000));
        File.Copy(Path.Combine(Folder, "tags.json"), Path.Combine(next, "tags.json"));
        PackageWriter.Write(remote, New, next);
        Directory.Delete(next, recursive: true);
    }

    public override void Dispose()
    {
        // The server stops before its folder is deleted, and the base class resets the engine
        // last.
        Task.Run(async () => await server.DisposeAsync()).Wait();
        Directory.Delete(remote, recursive: true);
        base.Dispose();
    }

    [Fact]
    public void APackageMovesToTheNextVersionAndStaysThere()
    {
        var package = Open();
        Assert.Equal((Old, New), (package.Version, Run(package.AskLatestVersion())));
        var update = Run(package.FetchUpdate(New));
        var downloader = update.CreateDownloader(["mainAsset"]);
        // The 3 bytes of changed.json and the 200,000 of large.txt. same.json is already here, and
        // hd/coat.txt is outside the tag.
        Assert.Equal((2, 200_003), (downloader.FileCount, downloader.TotalBytes));

        var progress = (0, 0, 0L, 0L);
        downloader.Progressed += (files, done, bytes, doneBytes) => progress = (files, done, bytes, doneBytes);
        Run(downloader.Run());
        Assert.Equal((2, 2, 200_003L, 200_003L), progress);
        // Downloading alone changes nothing for the game; the old text remains until SwitchTo.
        Assert.Equal("old", Text("config_changed"));

        package.SwitchTo(New);
        // The old text has just been loaded under this key and could be handed out again.
        Assets.UnloadAll();
        Run(package.ClearCache());
        Assert.Equal(("new", "same", false), (Text("config_changed"), Text("config_same"), Assets.Has("config_gone")));

        package = Open();
        // Opened without another SwitchTo, so the new version must have been remembered on disk.
        Assert.Equal((New, "new"), (package.Version, Text("config_changed")));
        Assert.False(package.WithTag("HighQuality").Single().IsHere);
        Run(package.CreateDownloader("HighQuality").Run());
        Assert.True(Assets.Has("hd_coat"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void ABrokenConnectionCostsOnlyWhatIsMissing()
    {
        // The files of 200,000 and 300,000 bytes lie above this threshold, changed.json with 3
        // bytes below it.
        PackageDownloader.ResumeThreshold = 1000;
        var update = Run(Open().FetchUpdate(New));
        server.PackageBreaks = 100;
        var failures = new List<string>();
        var downloader = update.CreateDownloader(parallel: 1, retries: 1);
        downloader.FileFailed += (path, _) => failures.Add(path);
        Assert.Throws<PackageException>(() => Run(downloader.Run()));
        Assert.Equal(2, failures.Count);

        server.PackageBreaks = 0;
        downloader = update.CreateDownloader();
        Run(downloader.Run());
        Assert.Equal(0, update.CreateDownloader().FileCount);
    }

    [Fact]
    public void ADamagedFileOfTheRightSizeIsFetchedAgain()
    {
        var package = Open();
        Run(Run(package.FetchUpdate(New)).CreateDownloader().Run());
        package.SwitchTo(New);
        // Three bytes like the right text "new", so only a check of the content can notice the
        // damage.
        File.WriteAllText(package.Active.Find("config_changed")!.Location!, "bad");

        package = Open();
        Assert.Equal(Old, package.Version); // the game starts also without a network
        var downloader = Run(package.FetchUpdate(New)).CreateDownloader();
        // The other downloaded files are still good and are not fetched again.
        Assert.Equal(1, downloader.FileCount);
        Run(downloader.Run());
        package.SwitchTo(New);
        Assert.Equal("new", Text("config_changed"));
    }

    [Fact]
    public void AFileThatAnotherProgramLocksDoesNotStopTheStart()
    {
        var package = Open();
        Run(Run(package.FetchUpdate(New)).CreateDownloader().Run());
        package.SwitchTo(New);
        // With either file locked the package falls back to the built-in version instead of
        // throwing. Once the lock is gone New is back, so the fallback has not erased the choice.
        foreach (var path in new[] { LocalFiles.PathOf("packages/Test/version.txt"), package.Active.Find("config_changed")!.Location! })
            using (new FileStream(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
                Assert.Equal(Old, Open().Version);

        Assert.Equal(New, Open().Version);
    }

    /// <summary>
    /// Each row edits the server's list with a regular expression and names a part of the expected
    /// message.
    /// </summary>
    [Theory]
    [InlineData("\"Files\":.*", "\"Files\":[]}", "no file tagged")]
    [InlineData("\"mainAsset\"", "", "no file tagged")]
    [InlineData("\"HighQuality\"", "", "no tag on hd/coat.txt")]
    [InlineData("config/same", "config/other", "no file for \"config_same\"")]
    [InlineData("\"Tags\":\\[[^]]*\\]", "\"Tags\":null", "impossible file")]
    [InlineData("\"Size\":200000", "\"Size\":200001", "not what the list says")]
    [InlineData("\"Size\":4,", "\"Size\":5,", "not what the list says")]
    public void AListThatCannotWorkIsRefusedBeforeTheSwitch(string pattern, string replacement, string reason)
    {
        var list = Path.Combine(remote, $"{New}.json");
        File.WriteAllText(list, Regex.Replace(File.ReadAllText(list), pattern, replacement));

        var package = Open();
        // The refusal may come from fetching the list or from the download, so both are inside the
        // assertion.
        Assert.Contains(reason, Assert.Throws<PackageException>(() => Run(Run(package.FetchUpdate(New)).CreateDownloader(retries: 0).Run())).Message);
        Assert.Throws<PackageException>(() => package.SwitchTo(New));
        Assert.Equal(Old, Open().Version);
    }

    [Fact]
    public void TwoInstancesShareADownload()
    {
        var downloaders = new[] { Open(), Open() }.Select(package => Run(package.FetchUpdate(New)).CreateDownloader(retries: 0)).ToList();
        Run(Task.WhenAll(downloaders.Select(downloader => downloader.Run())));
        // Three files are missing, and two separate downloads would make six requests.
        Assert.Equal(3, server.PackageRequests.Count(path => path.StartsWith("files/")));
    }

    [Fact]
    public void WhatTheListDoesNotVouchForIsNeverUsed()
    {
        var update = Run(Open().FetchUpdate(New));
        // The list was fetched before the files were spoiled. For changed.json even the size still
        // fits, yet all three files remain to be fetched.
        foreach (var file in Directory.EnumerateFiles(Path.Combine(remote, "files"))) File.WriteAllText(file, "bad");
        Assert.Throws<PackageException>(() => Run(update.CreateDownloader(retries: 0).Run()));
        Assert.Equal(3, update.CreateDownloader().FileCount);

        // The hash has a proper length, which leaves the path out of the package folder as the
        // reason for the refusal.
        File.WriteAllText(Path.Combine(remote, "1.json"), """{ "Version": "1", "Files": [{ "Path": "../../x.lua", "Size": 1, "Hash": "HASH" }] }""".Replace("HASH", new string('a', 64)));
        Assert.Contains("../../x.lua", Assert.Throws<PackageException>(() => Run(Open().FetchUpdate("1"))).Message);
        Assert.Contains("HTTP/1.1 404", Assert.Throws<PackageException>(() => Run(Open().FetchUpdate("2"))).Message);
        Assert.Contains("https", Assert.Throws<PackageException>(() => Run(Open("http://example.com").FetchUpdate("2"))).Message);
    }

    /// <summary>
    /// config_same must be in a version before the switch to it, as the theory above shows.
    /// config_unknown is in neither version and does not hinder the switch.
    /// </summary>
    AssetPackage Open(string? address = null) =>
        Assets.Package = new AssetPackage("Test", PackageMode.Online, file => $"{address ?? server.Url}/package/{file}", Folder, neededKeys: ["config_same", "config_unknown"]);

    static string Text(string key) => Assets.Load<TextAsset>(key).Asset!.Text;

    static T Run<T>(Task<T> task)
    {
        // The cast picks the overload without a result; without it the method would call itself
        // endlessly.
        Run((Task)task);
        return task.Result;
    }

    static void Run(Task task)
    {
        for (var frame = 0; !task.IsCompleted && frame < 5000; frame++)
        {
            Engine.Step();
            Thread.Sleep(1);
        }

        // Throws the task's own exception, where Wait or Result would wrap it in an
        // AggregateException and miss Assert.Throws<PackageException>.
        task.GetAwaiter().GetResult();
    }
}
