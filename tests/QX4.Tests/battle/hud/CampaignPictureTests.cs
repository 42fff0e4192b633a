using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

/// <summary>The small picture in which a campaign shows its great events.</summary>
public class CampaignPictureTests : HudFixture
{
    WorldObject Frame => Page.Find("Picture")!.WorldObject;

    [Fact]
    public void APictureGoesWithItsUnitButShowsThatUnitsOwnEnd()
    {
        Begin(GameMode.NEXO_ESCORTAIRBUS);
        var (first, airliner) = (Add(new Vector3(0, 0, 900)), Add(new Vector3(0, 500, 4000)));
        Show(first);
        Engine.Step();
        Assert.True(Frame.ActiveInScene);
        Assert.InRange(Vector3.Distance(HUDCameraManager.Inst.hudCamera.Transform.Position, first.Transform.Position), 10, 200);
        Engine.StepFor(1);
        Assert.Equal(1, Frame.GetComponent<CanvasGroup>()!.Alpha);
        first.DestroyUnit();
        Assert.False(Frame.ActiveSelf);

        Engine.Step();
        Show(airliner);
        airliner.DestroyUnit();
        Engine.StepFor(4.5);
        Assert.True(Frame.ActiveInScene);
        Engine.StepFor(1);
        Assert.False(Frame.ActiveSelf);
        Assert.False(HUDCameraManager.Inst.hudCamera.WorldObject.ActiveInScene);
    }

    [Fact]
    public void OtherModesHaveNone()
    {
        Begin();
        Assert.False(Frame.ActiveSelf);
        Assert.False(HUDCameraManager.Exist);
    }

    static void Show(UnitManager unit) =>
        HUDCameraManager.Inst.Play("EscortAirbus_AirbusExpHigh", needFadeIn: true, needFadeOut: true, unit.WorldObject, scale: 1.8f);
}
