/*
 * Checks which missing assets the Loader reports and how its cache behaves. A loaded asset is
 * shared between callers until ForceUnloadAllAssets drops it, after which the same name is read
 * anew.
 */
using Zarn;

namespace QX4.Tests;

public sealed class LoaderTests
{
    public LoaderTests() => Engine.Reset();

    [Fact]
    public void OnlyWhatMayBeMissingIsMissedSilently()
    {
        using var log = new LogCapture();
        // The chain evaluates each load only while the earlier ones find nothing, so a false
        // result means that all three were tried.
        Assert.False(Loader.SpriteLoader("Team_F_71_01").Exists() || Loader.SpriteLoader("").Exists() || Loader.PlaneLod1Loader("None", logError: false).Exists());
        Assert.Null(Loader.LuaLoader("none") ?? (object?)Loader.AudioClipLoader(null));
        Assert.Empty(log.Lines);
        Assert.False(Loader.SpriteLoader("none").Exists());
        Assert.Contains("ui_sprite_NONE", Assert.Single(log.Lines));
    }

    [Fact]
    public void ScriptsLetGoOfEverythingAtOnce()
    {
        TestContent.Use(("config/a.json", "1"), ("ui_prefab/TeamTeamInfo.json", "{}"));
        var (used, template) = (Loader.ConfigLoader("a"), Loader.UIPrefabLoader("TeamMyTeamInfo"));
        // The requested name differs from the file's, so this load succeeds only through an alias.
        Assert.Equal("TeamTeamInfo", template!.Name);
        Assert.Same(used, Loader.ConfigLoader("a"));

        Loader.ForceUnloadAllAssets();
        var next = Loader.ConfigLoader("a");
        Assert.NotSame(used, next);
        Assert.Equal("1", next!.Text);
    }
}
