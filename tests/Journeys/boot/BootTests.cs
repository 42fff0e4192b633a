/*
 * Starts the game from its first scene with an emptied engine and follows the pages the player
 * sees. Setting the agreement flag stands for his consent, and each step gives the game time to
 * react.
 */
using Zarn;

namespace QX4.Tests;

public sealed class BootTests
{
    [Fact]
    public void AFirstStartLeadsThroughTheAgreementToSignIn()
    {
        Engine.Reset();
        using var log = new LogCapture();
        Scenes.Load("scene_Level0");
        Engine.StepFor(1);
        Assert.True(PageMgr.IsPageActive("PopPageAgreement"));

        UserAgreementMgr.IsUserAgreed = true;
        Engine.StepFor(1);
        Assert.Equal(("Level1", true), (Scenes.Active.Name, PageMgr.IsPageActive("LoginPage")));
        log.AssertNoErrors();
        Assert.True(WorldObject.FindComponent<AppSettings>().Exists());
        Assert.True(TimeManager.Exist && Scheduler.Exist && GameEnv.Exist && LocalFiles.Exists(SqliteDatabaseMgr.DatabaseName));
    }

    [Fact]
    public void ThePlayerReadsOnceWhatIsWrongWithHisSavedData()
    {
        Engine.Reset();
        // A lone brace is not valid JSON, so loading must fail and the tip must name the damaged
        // copy.
        LocalFiles.WriteText("preferences.json", "{");
        Scenes.Load("scene_Level0");
        Engine.StepFor(1);
        UserAgreementMgr.IsUserAgreed = true;
        Engine.StepFor(1);
        Scenes.Load("scene_Level2");
        Engine.StepFor(1);
        Assert.Contains("preferences.json.damaged", Tip());

        LocalFiles.Delete("preferences.json");
        // A directory under the file's name makes writing it impossible; the changed setting below
        // then gives the game something to save.
        Directory.CreateDirectory(LocalFiles.PathOf("preferences.json"));
        Preferences.SetInt("SelectedPlane", 202);
        Engine.StepFor(12); // the first message has gone by then
        Assert.Contains(Host.DataFolder, Tip());
        Engine.StepFor(31);
        Assert.Null(Tip());
    }

    /// <summary>
    /// Null when no tip is up, which fails Assert.Contains and satisfies Assert.Null.
    /// </summary>
    static string? Tip() => PageMgr.IsPageActive("TipPage") ? PageMgr.GetExistedPage("TipPage")!.GetComponentInChildren<Text>()!.text : null;
}
