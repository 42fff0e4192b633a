/*
 * Pins down the small rules behind a package update: which version wins, when a restart is needed,
 * how sizes are shown, which addresses are accepted, which play modes open and when to ask before
 * downloading. The cases are mostly pairs on either side of a limit, so a shifted comparison fails
 * a row.
 */
using Zarn;

namespace QX4.Tests;

public sealed class PackageRuleTests
{
    public PackageRuleTests() => Engine.Reset();

    /// <summary>
    /// The last part is compared as a number: 60 and 060 tie, and a tie goes to the local version.
    /// If either has no valid date, such as month 13, the online one is taken.
    /// </summary>
    [Theory]
    [InlineData("2024-01-05-600", "2024-01-05-601", "2024-01-05-601")]
    [InlineData("2024-01-05-602", "2024-01-05-601", "2024-01-05-602")]
    [InlineData("2024-01-05-60", "2024-01-05-060", "2024-01-05-060")]
    [InlineData("1.2.0", "2024-01-05-1", "1.2.0")]
    [InlineData("2024-13-01-1", "2024-01-05-1", "2024-13-01-1")]
    public void TheLaterVersionWinsUnlessOneHasNoDate(string online, string local, string chosen) =>
        Assert.Equal(chosen, ResourcePackageUtils.ChooseVersion(online, local));

    /// <summary>
    /// A listed version forces a restart if it lies after the old one and up to and including the
    /// next.
    /// </summary>
    [Theory]
    [InlineData("2024-03-01-0", "2024-02-01-0", "2024-04-01-0", true)]
    [InlineData("2024-01-01-0", "2024-02-01-0", "2024-04-01-0", false)]
    [InlineData("2024-04-01-0", "2024-05-01-0", "2024-04-01-0", true)]
    [InlineData(null, "2024-02-01-0", "2024-04-01-0", false)]
    public void SomeVersionsNeedARestart(string? listed, string old, string next, bool needs) =>
        Assert.Equal(needs, new RestartVersionData { Versions = listed == null ? [] : [listed] }.NeedRestart(old, next));

    /// <summary>
    /// The unit changes only above the limit: exactly 1024 stays in bytes and 1048576 stays in KB,
    /// while one more byte gives 1.00MB.
    /// </summary>
    [Theory]
    [InlineData(1024, "1024B")]
    [InlineData(1536, "1.50KB")]
    [InlineData(1048576, "1024.00KB")]
    [InlineData(1048577, "1.00MB")]
    public void SizesAreShort(double size, string shown) => Assert.Equal(shown, DefaultAssetUpdateStep.GetShownSize(size));

    /// <summary>
    /// Without a trailing slash the last segment of the base is replaced; with one it is kept. A
    /// null expectation means refusal, as for another host or for encoded dots that climb above the
    /// base.
    /// </summary>
    [Theory]
    [InlineData("https://cdn.example/a/b", "f.bundle", "https://cdn.example/a/f.bundle")]
    [InlineData("https://cdn.example/a/b/", "files/f?1", "https://cdn.example/a/b/files/f?1")]
    [InlineData("https://cdn.example/a/", "https://evil.example/f", null)]
    [InlineData("https://cdn.example/a/", "//evil.example/f", null)]
    [InlineData("https://cdn.example/a/", "files/%2e%2e/%2E%2E/f", null)]
    public void FilesComeFromBelowTheBaseAddress(string address, string file, string? expected)
    {
        if (expected == null)
            Assert.Throws<ArgumentException>(() => RemoteServices.CombineUriToString(address, file));
        else
            Assert.Equal(expected, RemoteServices.CombineUriToString(address, file));
    }

    /// <summary>
    /// Mode 0 opens only outside the editor, mode 1 also inside it, and mode 3 is refused.
    /// </summary>
    [Theory]
    [InlineData(0, false, true)]
    [InlineData(0, true, false)]
    [InlineData(1, true, true)]
    [InlineData(3, false, false)]
    public void OnlyOfflineAndOnlinePackagesCanBeOpened(int playMode, bool isEditor, bool canOpen)
    {
        Engine.Reset();
        Host.IsEditor = isEditor;
        Assert.Equal(canOpen, ResourcePackageUtils.GetInitializationOperation(ResourcePackageUtils.PackageName, playMode) != null);
    }

    /// <summary>
    /// The limits are inclusive: 5 MiB on carrier data and 10 MiB on a local network. Without a
    /// known network even one byte is asked about.
    /// </summary>
    [Theory]
    [InlineData(Reachability.CarrierData, (5 << 20) - 1, false)]
    [InlineData(Reachability.CarrierData, 5 << 20, true)]
    [InlineData(Reachability.LocalNetwork, (10 << 20) - 1, false)]
    [InlineData(Reachability.LocalNetwork, 10 << 20, true)]
    [InlineData(Reachability.None, 1, true)]
    public async Task OnlyLargeDownloadsAreAskedFor(Reachability network, long bytes, bool asks)
    {
        Host.Reachability = network;
        DialogRequest? question = null;
        Host.Dialog = request =>
        {
            question = request;
            return Task.FromResult(false); // "下载"
        };
        // The prompt has to allow the download in each row, either unasked or through the dialog's
        // answer of false.
        Assert.True(await new DefaultAssetUpdateStep().AssetDownloadPrompt(bytes));
        Assert.Equal(asks, question != null);
    }
}
