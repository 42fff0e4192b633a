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
}
