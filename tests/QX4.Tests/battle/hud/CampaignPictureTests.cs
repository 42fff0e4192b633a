using Nexo;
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

    [Fact]
    public void ACampaignsInstrumentsAllocateNothing()
    {
        Begin(GameMode.NEXO_AirIntercept);
        new WorldObject("Battlefield").AddComponent<BattlefieldMgr>();
        var elevator = Add(new Vector3(-800, 0, 2500), UnitType.Building, Camp.Blue, aiId: 1121);
        var carrier = Add(new Vector3(1500, 300, 6000), UnitType.DroneCarrier);
        var drones = Enumerable.Range(0, 4).Select(i => Add(new Vector3(3000 * i - 4500, 0, 2000), aiId: 25001)).ToList();
        Assert.Equal(elevator, BattleContext.PrimeUnit);
        Engine.StepFor(1);
        var garbage = Garbage.Of(() =>
        {
            HitArrowMgr.Inst.ShowHitArrow(carrier.HashCode);
            for (var frame = 0; frame < 150; frame++)
            {
                foreach (var drone in drones) drone.Transform.Position += new Vector3(3, 0, -1);
                Engine.Step();
            }
        });
        Assert.Equal(0, garbage);
    }

    static void Show(UnitManager unit) =>
        HUDCameraManager.Inst.Play("EscortAirbus_AirbusExpHigh", needFadeIn: true, needFadeOut: true, unit.WorldObject, scale: 1.8f);
}
