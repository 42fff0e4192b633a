using Zarn;

namespace QX4.Tests.UI;

public class PageEffectTests : WidgetFixture
{
    [Theory]
    [InlineData(false, 1, true)]
    [InlineData(true, 0.00001f, true)]
    [InlineData(true, 1, false)]
    public void ASnapshotStandsInForTheSceneBehindAPopUp(bool isBattle, float timeScale, bool blurs)
    {
        var scene = new WorldObject("Camera").AddComponent<Camera>();
        var backdrop = WorldObject.FindComponent<BlurBackdrop>()!;
        var picture = backdrop.GetComponent<RawImage>()!;
        backdrop.Pages = ["TipBubble"];
        backdrop.OnlyWhenPaused = isBattle;
        Time.Scale = timeScale;
        scene.CullingMask = 5;
        var page = PageMgr.ShowPopPage("TipBubble")!;
        Engine.Step();
        Assert.Equal(5, scene.CullingMask); // until the picture covers it
        Engine.StepFor(0.3);
        Assert.Equal(blurs ? (0, false, 480) : (5, true, 0), (scene.CullingMask, picture.IsCulled, picture.Texture.OrNull()?.Width ?? 0));

        page.Hide();
        Engine.StepFor(0.3);
        Assert.Equal((5, true, false, false), (scene.CullingMask, picture.IsCulled, scene.Target.Exists(), Root.GetComponent<Canvas>().Exists()));
        Assert.Equal((Layers.IndexOf("UI"), Layers.Mask("UI")), (Root.WorldObject.Layer, PageMgr.UICam!.CullingMask));
    }

    [Fact]
    public void ADynamicBlurKeepsSeeingTheSceneAndLeavesAForeignCanvas()
    {
        var scene = new WorldObject("Camera").AddComponent<Camera>();
        var box = new WorldObject("Box").AddComponent<MeshRenderer>();
        box.Mesh = Meshes.Box(Vector3.One);
        box.SharedMaterial = new Material();
        box.Transform.Position = new Vector3(0, 0, 5);
        var canvas = Root.WorldObject.AddComponent<Canvas>();
        var blur = BlurScreenShotManager.InstAC;
        blur.StartWork(Add<RawImage>(), blur3d: true, blur2d: true, dynamic: true);
        Assert.False(blur.IsWorking); // it has no UI camera yet

        (blur._2dCamera, blur._basePageParent) = (PageMgr.UICam, (RectTransform)Root);
        blur.StartWork(Add<RawImage>(), blur3d: true, blur2d: true, dynamic: true);
        Engine.StepFor(0.1);
        Assert.Equal((0, true), (scene.CullingMask, box.IsVisible));
        blur.StopWork();
        Assert.Equal((-1, true), (scene.CullingMask, canvas.Exists()));
    }

    [Fact]
    public void AFrozenCameraLeavesItsPicture()
    {
        Screen.SetResolution(1081, 1920);
        var freeze = new WorldObject("Camera").AddComponent<Camera>().WorldObject.AddComponent<HangarRenderTexture>();
        (freeze.Scale, freeze.BKG) = (0.5f, Add<RawImage>());
        freeze.DisableCameraAndRenderTexture();
        Assert.Equal((new Vector2(540, 960), false), (freeze.BKG.Texture!.Size, freeze.Camera.Enabled));
        freeze.EnableCamera();
        Assert.Equal((false, true), (freeze.Camera.Target.Exists(), freeze.Camera.Enabled));
    }

    [Fact]
    public void TheWarningMaskFollowsTwentyTargetsForTwoSeconds()
    {
        var image = Add<Image>();
        var mask = image.WorldObject.AddComponent<DetectionMaskController>();
        Assert.False(image.Enabled);
        List<RectTransform> targets = [.. Enumerable.Range(0, 25).Select(_ => Add<HitArea>().RectTransform)];
        for (var i = 0; i < 2; i++)
        {
            mask.SetTargets(targets);
            Engine.StepFor(1.5);
            Assert.Equal((true, 20), (image.Enabled, image.Material!.GetFloat("_HoleCount")));
        }

        Engine.StepFor(0.6);
        Assert.False(image.Enabled);
    }

    [Fact]
    public void ARadarPointTwinklesWhenTheSweepPassesAndThenMoves()
    {
        var point = Add<RadarPointTwinkling>(point => point.Image = point.WorldObject.AddComponent<Image>());
        point.WorldObject.SetActive(false);
        Add<MatchRadarController>(radar => (radar.rotateGo, radar.twinklingArr) = (Add<RotateWorldObject>(sweep => sweep.Speed = 90), [point]));
        point.WorldObject.SetActive(true);
        var (place, due) = (point.Image.RectTransform.AnchoredPosition, (360 - point.GetAngle()) / 90);
        Engine.StepFor(Math.Max(0, due - 0.05));
        Assert.False(point.IsPlaying);
        Engine.StepFor(0.72);
        Assert.InRange(point.Image.Color.A, 0.19f, 0.25f);
        Engine.StepFor(1.4);
        Assert.NotEqual(place, point.Image.RectTransform.AnchoredPosition);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void FollowersTakeOnlyWhatTheyAreToldTo(int what)
    {
        var leader = new WorldObject("Leader").Transform;
        var bound = Add<TransformBind>(bind => (bind.bindTrans, bind.bindType) = (leader, (TransformBind.BindType)what)).Transform;
        var relative = Add<KeepRelativeCoord>(keep => (keep.relativeTrans, keep.relativeType) = (leader, (KeepRelativeCoord.RelativeType)what)).Transform;
        var start = relative.Position;
        leader.SetPose(Vector3.One, Mathx.Euler(new Vector3(0, 90, 0)));
        Engine.Step();
        Assert.True(Vector3.Distance(what % 2 == 1 ? Vector3.One : start, bound.Position) < 0.01f);
        Assert.True(Vector3.Distance(what % 2 == 1 ? leader.TransformPoint(start) : start, relative.Position) < 0.01f);
        Assert.All([bound, relative], follower => Assert.Equal(what >= 2 ? 90 : 0, follower.Euler.Y, 0.1f));
    }

    [Fact]
    public void AHeldModelTurnsAgainTwoSecondsAfterTheLastRelease()
    {
        var spin = new WorldObject("Plane").AddComponent<PlaneSpin>();
        foreach (var isPressed in new[] { true, false, true, false })
        {
            spin.OnPress(isPressed);
            Engine.StepFor(1.5);
        }

        Assert.Equal(0, spin.Transform.Euler.Y);
        Engine.StepFor(1.5);
        Assert.InRange(spin.Transform.Euler.Y, 34, 38);
    }

    [Theory]
    [InlineData(false, 2.9, true)]
    [InlineData(false, 3.1, false)]
    [InlineData(true, 9, true)]
    public void SmokeLastsThreeSecondsAfterTheLastWound(bool isDying, double seconds, bool smokes)
    {
        var particles = new WorldObject("Smoke").AddComponent<ParticleSystem>();
        var smoke = particles.WorldObject.AddComponent<DamageSmokeMove>();
        smoke.Init(Root);
        smoke.WoundedEnable();
        Engine.StepFor(2);
        if (isDying) smoke.BeforeDeadEnable();
        smoke.WoundedEnable();
        Engine.StepFor(seconds);
        Assert.Equal((smokes, Root.Position), (particles.Particles.Length > 0, smoke.Transform.Position));
    }

    [Fact]
    public void AKeptRotationIgnoresTheParent()
    {
        var parent = new WorldObject("Parent").Transform;
        var kept = Add<KeepRotation>(keep => keep.Rotation = new Vector3(0, 30, 0), parent: parent);
        parent.Euler = new Vector3(20, 90, 40);
        Engine.Step();
        Assert.Equal(30, kept.Transform.Euler.Y, 0.1f);
    }

    [Fact]
    public void RelativesThatStillExistAreDeactivatedWithTheirOwner()
    {
        var (gone, present) = (new WorldObject("Gone"), new WorldObject("Present"));
        var owner = Add<DestroyRelative>(owner => owner.relativeObjs = [gone, present]);
        Engine.DestroyNow(gone);
        Engine.DestroyNow(owner.WorldObject);
        Assert.Equal((true, false), (present.Exists(), present.ActiveSelf));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AxesAreDrawnOnlyInTheEditor(bool isEditor)
    {
        (Host.IsEditor, Host.IsDevelopmentBuild) = (isEditor, true);
        Add<DrawAxis>();
        Engine.Step();
        Assert.Equal(isEditor, WorldObject.FindComponent<DebugLines>().Exists());
    }

    [Fact]
    public void TheShadowIsPlacedOnceForEachPlane()
    {
        using var log = new LogCapture(); // the package has no shadow sprites
        var shadow = new WorldObject("Shadow").AddComponent<SpriteRenderer>();
        var manager = Add<ShadowManagerV5>(manager => (manager.ShadowTrans, manager.spriteRenderer) = (shadow.Transform, shadow));
        var (moved, placed) = (new Vector3(77), CfgDataCollection.GetPlaneMiscCfgData().GetPlaneShadowPosition_Hangar(101));
        foreach (var expected in new[] { placed, moved })
        {
            shadow.Transform.LocalPosition = moved;
            manager.UpdateShadow(101, Root);
            Assert.Equal(expected, shadow.Transform.LocalPosition);
        }
    }

    [Fact]
    public void TheNearCameraFollowsTheFarOne()
    {
        var (far, near) = (new WorldObject("Far").AddComponent<Camera>(), new WorldObject("Near").AddComponent<Camera>());
        near.WorldObject.AddComponent<NearCameraControl>().farCamera = far;
        far.Enabled = false;
        far.FieldOfView = 33;
        far.Depth = 4;
        Engine.Step();
        Assert.Equal((false, 33, 5), (near.Enabled, near.FieldOfView, near.Depth));
    }

    [Theory]
    [InlineData(true, "Own")]
    [InlineData(false, "AirFlowNew")]
    public void AParticleTemplateIsLoadedOnce(bool hasTemplate, string name)
    {
        var loader = Add<UIParticleLoader>(loader => (loader.Prefab, loader.PrefabPath) = (hasTemplate ? new WorldObject("Own") : null, "AirFlowNew"));
        Assert.Equal((name, 1), (loader.LoadPrefab()!.Name, loader.Transform.ChildCount));
        loader.DestroyPrefab();
        Assert.Equal(0, loader.Transform.ChildCount);
    }

    [Fact]
    public void PulseAndFlashLeaveTheMaterialAsItWas()
    {
        MissileChangeColorAnim.CanShowTwn = true;
        var model = new WorldObject("Missile").AddComponent<MeshRenderer>();
        model.SharedMaterial = new Material { Color = Color.Red };
        var (flash, glint) = (model.WorldObject.AddComponent<MissileChangeColorAnim>(), model.WorldObject.AddComponent<Tarsel_Glinting>());
        glint.StartGlinting();
        Engine.StepFor(1);
        Assert.InRange(model.Material!.GetColor("_EmissionColor").G, 0.48f, 0.5f);
        Assert.True(model.Material.Color.G > 0.5f);

        glint.StopGlinting();
        flash.Enabled = false;
        Assert.Equal((Color.Black, Color.Red), (model.Material.GetColor("_EmissionColor"), model.Material.Color));
    }
}
