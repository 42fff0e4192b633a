using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

/// <summary>All that the HUD may tell a pilot at the same time.</summary>
public sealed class MessagePlaceTests : HudFixture
{
    [Theory]
    [InlineData(1280, 720, CameraType.MainCam, "Flight/Figures/Heading/Box")]
    [InlineData(2560, 1080, CameraType.MainCam, "Flight/Figures/Heading/Box")]
    [InlineData(1024, 768, CameraType.MainCam, "Flight/Figures/Heading/Box")]
    [InlineData(1280, 720, CameraType.ThirdCam, "Flight/CloseFlight/Compass/Box")]
    [InlineData(1280, 720, CameraType.SecCam, "Flight/LookAround")]
    [InlineData(1280, 720, CameraType.EngineRoomCam, null)]
    public void NoMessageCoversAnother(int width, int height, CameraType view, string? alsoShown)
    {
        Screen.SetResolution(width, height);
        Begin();
        var compass = Page.Find("Flight/CloseFlight/Compass")!; // the cockpit takes it away
        CameraManager.Inst.SwitchCamera(view);
        LunoEnvManager.Inst.Env.Run("""
            require('battle.TextManager'):ShowSmallTip('Wingman 1: Roger!', 9)
            TipsMgr:Create('Your progress could not be saved.')
            luaPageMgr:ShowSurfacePage('GuidePage')
            local Guide, Action = require 'battle.Guide', CS.Zarn.PilotAction
            Guide.ask('TaskStopCircling', { Action.SpeedDown, Action.TurnBack })
            Guide.announce('Wave 1: 2 enemies')
            """);
        Page.Find("Kills/Death")!.GetComponent<InGameLabelItem>()!.ShowText(0, 1, 9, "Shot down by Bandit", "Missile");
        Hit(Add(new Vector3(0, 0, 800)), Player, 100);
        Engine.StepFor(0.5);
        var guide = PageMgr.GetExistedPage("GuidePage")!.Transform;
        guide.Find("PullUp")!.WorldObject.SetActive(true);
        Engine.Step();

        Transform?[] parts =
        [
            guide.Find("Task"), guide.Find("News"), guide.Find("PullUp"), PageMgr.GetExistedPage("TipPage")!.Transform.Find("Plate"), Markers.Find("Warning"),
            Page.Find("Notice"), Page.Find("Kills/Kill/Plate"), Page.Find("Kills/Death/Plate"), Page.Find("Help/Hints"), Page.Find("Help/Steering"),
            Page.Find("Flight/Combat/Status/Map"), Page.Find("Flight/Combat/Weapons/Cannon"), alsoShown == null ? compass : Page.Find(alsoShown),
        ];
        Assert.All(parts, part => Assert.True(part.Exists() && part.WorldObject.ActiveInScene));
        var areas = parts.Select(part => (Name: part!.Name, Area: AreaOf((RectTransform)part, part == compass ? CameraManager.Inst.engineRoomCamCtrl!.engineCamera! : PageMgr.UICam!))).ToList();
        Assert.Equal("", string.Join("; ",
            from a in areas
            from b in areas
            where string.CompareOrdinal(a.Name, b.Name) < 0 && Overlap(a.Area, b.Area)
            select $"{a.Name} {a.Area} and {b.Name} {b.Area}"));
    }

    static bool Overlap(Rect a, Rect b) => a.Min.X < b.Max.X && b.Min.X < a.Max.X && a.Min.Y < b.Max.Y && b.Min.Y < a.Max.Y;

    /// <summary>In pixels.</summary>
    static Rect AreaOf(RectTransform part, Camera camera)
    {
        var corners = new Vector3[4];
        part.GetWorldCorners(corners);
        var (min, max) = (camera.WorldToScreenPoint(corners[0]), camera.WorldToScreenPoint(corners[2]));
        return new Rect(new Vector2(min.X, min.Y), new Vector2(max.X - min.X, max.Y - min.Y));
    }
}
