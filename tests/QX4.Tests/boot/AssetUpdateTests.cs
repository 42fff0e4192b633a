/*
 * Runs AssetUpdateMgr against a local package server and checks what is downloaded, kept, retried
 * and switched to. The nested Player answers the update's questions and notes each step as a
 * phrase, so a test can compare the whole course of events as one string, the Story. StartWorld
 * plays the part of restarting the app while the files on the device remain, which is how tests
 * look at a second launch. RunUntil drives the update forward until a condition holds.
 */
using Servers;
using Zarn;

namespace QX4.Tests;

public sealed class AssetUpdateTests : UpdateFixture
{
    [Fact]
    public void WithoutAServerTheShippedPackageIsTakenAndNobodyIsAsked()
    {
        // An empty address means that there is no server to ask, so the shipped version is opened
        // and the Story has neither a download nor a move.
        Settings.Set("server.state", "");
        var player = Update();
        Assert.Equal("started, checks, fetches 2024-01-05-600, done", player.Story);
        Assert.Empty(Server.State.Requests);
        Assert.Equal("old", Text("config_changed"));
    }

    [Fact]
    public void OnlyWhatChangedIsDownloadedAndTheOldVersionGoes()
    {
        var player = Update();
        // The missing bytes are one file of 300000 and one of 3. The move to the new version comes
        // only after the download, and the clearing only after the move.
        Assert.Equal($"started, checks, fetches {New}, misses 300003, moved {Old} to {New}, clears, cleared, done", player.Story);
        Assert.Equal((300_003, 300_003), (player.Reports[^1], player.TotalBytes));
        Assert.Equal("new", Text("config_changed"));
        Assert.Equal(2, Server.PackageRequests.Count(path => path.StartsWith("files/")));

        StartWorld();
        // On the second start nothing is missing and no version changes, so those phrases drop
        // out.
        Assert.Equal($"started, checks, fetches {New}, done", Update().Story);
        Assert.Equal("new", Text("config_changed"));
    }

    [Fact]
    public void ABrokenConnectionAndAKilledProcessCostNothingThatHasArrived()
    {
        // So many breaks outlast the downloader's own retries and force the failure question.
        Server.PackageBreaks = 1000;
        var player = new Player();
        new AssetUpdateMgr(player).Start();
        RunUntil(() => player.Story.Contains("download failed"));

        StartWorld(); // what ran is gone, in the middle of its question
        Server.PackageBreaks = 0;
        PackageDownloader.ResumeThreshold = 1000;
        var story = Update().Story;
        Assert.EndsWith("done", story);
        // Asking for the full size again would mean that the bytes from before the restart had
        // been thrown away.
        Assert.DoesNotContain("misses 300003", story);
        Assert.Equal(300_000, Text("config_large").Length);
    }

    [Fact]
    public void AFailedDownloadGoesOnWithWhatIsMissing()
    {
        // Renaming the 3-byte file hides it from the server, so the large file arrives and only
        // the small one fails.
        foreach (var file in Directory.EnumerateFiles(PathOf("remote/files")).Where(file => new FileInfo(file).Length == 3)) File.Move(file, file + "x");
        var player = new Player { OnFailure = () => RestoreFiles() };
        new AssetUpdateMgr(player).Start();
        RunUntil(() => player.IsDone);
        // The second question names 3 bytes, not 300003, because the large file is kept across the
        // retry.
        Assert.Contains("misses 300003, download failed, misses 3, moved", player.Story);

        void RestoreFiles()
        {
            foreach (var file in Directory.EnumerateFiles(PathOf("remote/files"), "*x")) File.Move(file, file[..^1]);
        }
    }

    [Fact]
    public void ProgressNeverGoesBackOverWhatIsKept()
    {
        Server.PackageBreaks = 2;
        Server.PackageSpeed = 1_000_000;
        // With no minimum size, even a short partial file is resumed after a break, and progress
        // has to continue from the bytes kept.
        PackageDownloader.ResumeThreshold = 0;
        var player = Update();
        // A sequence equal to its sorted self never falls; repeated values are allowed.
        Assert.Equal(player.Reports.Order(), player.Reports);
    }

    [Fact]
    public void AVersionWhoseScriptsCannotLeadThroughAnUpdateIsLeftBehind()
    {
        Update();
        StartWorld();
        var isTold = false;
        // The assignment is also the answer: it sets the flag and completes the dialog with true.
        Host.Dialog = _ => Task.FromResult(isTold = true);
        new WorldObject("Language").AddComponent<LanguageManager>();
        new AssetUpdateMgr(new AssetUpdateStep()).Start(); // the package has no scripts at all
        RunUntil(() => isTold);

        StartWorld();
        // The move from old to new happens again, so the failed version had been given up. Nothing
        // is missing, because its files were still on the device.
        Assert.Equal($"started, checks, fetches {New}, moved {Old} to {New}, clears, cleared, done", Update().Story);
    }

    [Fact]
    public void AFileThatWasCutShortOnTheDeviceIsFetchedAgain()
    {
        Update();
        // The file is looked up by its size, so this has to find it before emptying it.
        File.WriteAllText(DownloadedFile(300_000), "");
        StartWorld();
        Assert.Contains("misses 300000", Update().Story);
    }

    [Fact]
    public void AFileThatVanishesBeforeTheSwitchIsFetchedAgain()
    {
        var player = new Player();
        // Deletes the large file between the end of the download and the switch. The progress
        // report calls this whenever all bytes have arrived.
        player.OnDownloaded = () =>
        {
            var file = DownloadedFile(300_000);
            // Returning here keeps the hook in place, so a later report tries again once the file
            // has reached its final directory.
            if (Path.GetFileName(Path.GetDirectoryName(file)) != "files") return; // still being checked
            // Unhooked before deleting, or the replacement would be deleted as well and the update
            // would never finish.
            player.OnDownloaded = null;
            File.Delete(file);
        };
        new AssetUpdateMgr(player).Start();
        RunUntil(() => player.IsDone);
        Assert.Contains($"misses 300003, list failed, fetches {New}, misses 300000, moved", player.Story);
    }

    [Fact]
    public void AnUpgradeOrderIsObeyedBeforeAnythingElse()
    {
        var opened = new List<string>();
        Host.Browser = url => opened.Add(url.AbsoluteUri);
        // One order is used up per check. The differing capitals in the property names show that
        // either spelling has to be understood.
        var orders = new Queue<object?>([new { Upgrade = true, Mandatory = true, Url = "https://shop.example/1" }, new { upgrade = true, url = "https://shop.example/2" }, new { Upgrade = false }]);
        Server.State.Reply = url => new { assetCDN = $"{url}/package/", assetVersion = Old, versionState = orders.Dequeue() };
        // After both upgrade orders the version is checked again, and files are fetched only once
        // no upgrade is demanded.
        Assert.Equal($"started, checks, must upgrade, checks, may upgrade, checks, fetches {Old}, done", Update().Story);
        Assert.Equal(["https://shop.example/1", "https://shop.example/2"], opened);
    }

    [Fact]
    public void TheScriptsOfTheNewVersionTakeOver()
    {
        // Minimal scripts in which a lookup on the stub table gives a function that does nothing,
        // so the startup code can call what it likes. Version tells which package's script is
        // running.
        const string runtime = """
            local anything = setmetatable({}, { __index = function() return function() end end })
            luaPageMgr, UnitsAudioHelper, PageCache = anything, anything, { GetPage = function() return anything end, Unload = function() end }
            Version = 'VERSION'
            """;
        foreach (var version in new[] { "old", "new" })
        {
            Write($"{version}/lua/core/QX4GameRuntime.lua", runtime.Replace("VERSION", version));
            Write($"{version}/lua/core/UnitsAudioHelper.lua", "");
            Write($"{version}/lua/page/LoadingPage.lua", "");
        }

        // The new package has to be written again after the scripts are added, or the server would
        // go on offering one without them.
        PackageWriter.Write(PathOf("remote"), New, PathOf("new"));
        new WorldObject("Language").AddComponent<LanguageManager>();
        UserAgreementMgr.IsUserAgreed = true;
        new AssetUpdateMgr(new AssetUpdateStep()).Start();
        // Waiting for the old scripts first proves a handover; waiting only for the new ones would
        // also pass if the old had never run.
        RunUntil(() => Version() == "old");
        RunUntil(() => Version() == "new");

        // Goes through the manager on each poll, so an environment replaced during the update is
        // noticed.
        static string? Version() => LunoEnvManager.Inst.Env.Get<string>("Version");
    }

    /// <summary>
    /// Finds a downloaded file by its length, because its name is not known here. Single throws
    /// unless exactly one file matches.
    /// </summary>
    string DownloadedFile(int size) =>
        Directory.EnumerateFiles(PathOf("data"), "*", SearchOption.AllDirectories).Single(file => new FileInfo(file).Length == size);

    static Player Update()
    {
        var player = new Player();
        new AssetUpdateMgr(player).Start();
        RunUntil(() => player.IsDone);
        return player;
    }

    /// <summary>Writes down what happens, presses Retry, and takes every newer client.</summary>
    sealed class Player : DefaultAssetUpdateStep
    {
        readonly List<string> events = [];

        public string Story => string.Join(", ", events);

        public bool IsDone { get; private set; }

        public List<long> Reports { get; } = [];

        public long TotalBytes { get; private set; }

        /// <summary>
        /// Runs when a download fails, before the retry is granted. Left null, the question gets a
        /// task that never completes, which holds the update there.
        /// </summary>
        public Action? OnFailure { get; init; }

        public Action? OnDownloaded { get; set; }

        public override Task<bool> PackageInitSuccess() => Answer("started");

        public override void CheckVersionState() => events.Add("checks");

        public override Task VersionMandatoryUpdate(string? url) => Answer("must upgrade");

        /// <summary>
        /// False means that the player does not skip the newer client.
        /// </summary>
        public override Task<bool> VersionOptionalUpdate(string? url) => Answer("may upgrade", false);

        public override void UpdatePackageManifest(string version) => events.Add($"fetches {version}");

        public override Task<bool> UpdatePackageManifestFailed(string error) => Answer("list failed");

        public override Task<bool> AssetDownloadPrompt(long totalDownloadBytes) => Answer($"misses {totalDownloadBytes}");

        public override Task<bool> DownloadAssetFilesFailed(string error)
        {
            events.Add("download failed");
            OnFailure?.Invoke();
            return OnFailure == null ? new TaskCompletionSource<bool>().Task : Task.FromResult(true);
        }

        public override void DownloadProgress(long downloadBytes, long totalBytes, double downloadSpeed)
        {
            // Also catches an infinite or undefined speed, as a division by zero elapsed time
            // would give.
            Assert.InRange(downloadSpeed, 0, 1e9);
            Reports.Add(downloadBytes);
            TotalBytes = totalBytes;
            if (downloadBytes == totalBytes) OnDownloaded?.Invoke();
        }

        public override Task UpdatePackageManifestSuccess(string oldVersion, string newVersion) => Answer($"moved {oldVersion} to {newVersion}");

        public override Task PreprocessClearPackage() => Answer("clears");

        public override Task PostprocessClearPackage() => Answer("cleared");

        /// <summary>
        /// The right side is evaluated first, so "done" is in the Story before IsDone lets a
        /// waiting test go on.
        /// </summary>
        public override void AssetUpdateDone() => (IsDone, _) = (true, Answer("done"));

        Task<bool> Answer(string what, bool answer = true)
        {
            events.Add(what);
            return Task.FromResult(answer);
        }
    }
}
