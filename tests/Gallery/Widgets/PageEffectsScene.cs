/*
 * Shows text and image effects, particles and a radar on six cards, each filled by a method of its
 * own. Fill makes the cards and passes each to its method, and the cards do not depend on one
 * another. Most samples get their settings once and then run by themselves; only the particles
 * have buttons, which reach their system by its Id.
 */
using Lintel.Vista.Effects;
using UIEffect;
using VistaExtend;
using static Gallery.Interface.Look;

namespace Gallery.Widgets;

public sealed class PageEffectsScene : WidgetScene
{
    public override string Title => "Effects on texts and images, particles and the match radar";

    public override float SecondsToPicture => 2.2f;

    /// <summary>
    /// Columns 610 apart and rows 510 apart leave 30 between cards of 580 by 480.
    /// </summary>
    protected override void Fill(Transform board)
    {
        AddOutlines(AddCard(board, Say("OUTLINE AND SHADOW", "描边与阴影"), -610, 255, 580, 480));
        AddHalos(AddCard(board, Say("HALO", "光晕"), 0, 255, 580, 480));
        AddMarquee(AddCard(board, Say("RUNNING LIGHTS", "跑马灯"), 610, 255, 580, 480));
        AddImages(AddCard(board, Say("MIRROR, FLIP, FRAME, MESH", "镜像、翻转、边框"), -610, -255, 580, 480));
        AddParticles(AddCard(board, Say("PARTICLES", "粒子"), 0, -255, 580, 480));
        AddRadar(AddCard(board, Say("MATCH RADAR", "匹配雷达"), 610, -255, 580, 480));
    }

    static void AddOutlines(Transform card)
    {
        card.Image("Round", Color.Parse("#8FB8DC"), Middle, 0, -25, 520, 370);
        foreach (var (i, effect) in new[] { Effect.Shadow, Effect.Outline, Effect.OutlineAndShadow }.Index())
        {
            var copies = Add<OutlineShadow>(card.Label(Say("VICTORY", "战斗胜利"), 72, Color.White, Middle, 0, 90 - i * 115, title: true, spacing: 4));
            copies.Effect = effect;
            // The outline grows with the row, from 1 to 3, while the shadow's offset stays the
            // same.
            copies.outlineEffectDistance = new Vector2(i + 1);
            copies.shadowEffectDistance = new Vector2(4, -6);
            copies.outlineEffectColor = Plate;
            copies.shadowEffectColor = Plate.WithAlpha(0.5f);
            copies.FirstSample = 4;
            copies.SampleIncrement = 4;
        }
    }

    static void AddHalos(Transform card)
    {
        Add<TextHalo>(card.Label(Say("ACE PILOT", "王牌飞行员"), 64, Color.White, Middle, 0, 80, title: true, spacing: 3)).haloColor = Accent.WithAlpha(0.4f);
        var round = Add<ImageHalo>(card.Image("Star", Color.White, Middle, -160, -90, 100, 100));
        round.haloSprite = Sprite("Glow_Round");
        round.haloColor = Warning;
        round.expandSize = new Vector2(50);
        var frame = Add<ImageHalo>(card.Image(null, Track, Middle, 100, -90, 240, 110));
        frame.haloSprite = Sprite("Glow_Frame");
        frame.haloColor = Accent;
        frame.expandSize = new Vector2(26);
        // The glow is stretched over a frame that is not square; slicing keeps its corners in
        // shape.
        frame.useSlicedType = true;
    }

    static void AddMarquee(Transform card)
    {
        var offer = card.Image(null, Track, Middle, 0, -25, 460, 300).Transform;
        offer.Label(Say("OFFER OF THE DAY", "今日特惠"), 36, Warning, Middle, 0, 0, title: true);
        // The lights' area is 16 larger than the offer each way, so it stands out by 8 on every
        // side, as much as the lights are thick.
        var lights = Add<MarqueeLight>(offer.Image("Glow", Warning, Middle, 0, 0, 476, 316));
        lights.m_x_size = new Vector2(130, 8);
        lights.m_y_size = new Vector2(90, 8);
        lights.xMoveTime = 2.6f;
    }

    static void AddImages(Transform card)
    {
        // Each entry changes one image after the common settings below, so it can also replace
        // them, as the last does with the sprite.
        Action<AdvancedImage>[] variants =
        [
            _ => { },
            image => image.horizontalMirror = true,
            image => image.horizontalMirror = image.verticalMirror = image.verticalFlip = true,
            image => image.horizontalFlip = image.verticalFlip = true,
            image =>
            {
                image.Sprite = Sprite("Disc");
                image.FillCenter = false;
                image.fillBorders = new Vector4(0.2f);
            },
        ];
        foreach (var (i, change) in variants.Index())
        {
            // Three to a row: the fifth image, i = 4, lands at x = 0 and y = -110. The sixth
            // place, x = 175 and y = -110, is left for the kite.
            var image = Add<AdvancedImage>(card.Area(Middle, -175 + i % 3 * 175, 70 - i / 3 * 180, 140, 140));
            image.Sprite = Sprite("Plate");
            image.Kind = i < 4 ? ImageKind.Sliced : ImageKind.Simple;
            image.Color = Accent;
            image.PixelsPerUnitMultiplier = 0.5f;
            change(image);
        }

        // Two triangles share the edge from the tip to the point at y = -30, which lies above the
        // lower corners and so makes the notch.
        var kite = Add<UIMesh>(card.Area(Middle, 175, -110, 140, 140));
        (kite.ExternalMesh, kite.Color) = (new Mesh { Positions = [new(0, 70, 0), new(60, -70, 0), new(0, -30, 0), new(-60, -70, 0)], Triangles = [0, 1, 2, 2, 3, 0] }, Warning);
        Add<GlowRotate>(kite).speed = 30;
    }

    /// <summary>They fly between a plate and a label, and are cut by a mask.</summary>
    static void AddParticles(Transform card)
    {
        var window = Add<RectMask>(card.Image("Round", Dark, Middle, 0, 15, 520, 290)).Transform;
        var system = Add<ParticleSystem>(window.Area(Middle, 0, 0, 10, 10));
        // 30 a second for 1.6 seconds come to about 48 particles at a time, within the maximum of
        // 60 below.
        system.Rate = 30;
        system.StartLifetime = 1.6f;
        system.StartSpeed = 260;
        system.StartSize = 34;
        system.Spread = 180;
        system.Spin = 180;
        system.Variation = 0.4f;
        system.StartColor = Warning;
        // Particles keep their full size for 60 % of their life and then shrink to nothing.
        system.SizeOverLife = AnimationCurve.EaseInOut(0.6f, 1, 1, 0);
        var stars = Add<UIParticleSystem>(system);
        // The two buttons below look the system up by this text, so all three must stay the same.
        stars.Id = "Reward";
        stars.Texture = Sprite("Star").Texture;
        stars.MaxParticleCount = 60;
        // Added after the particles, so that it is drawn over them, as the plate is drawn under
        // them.
        window.Label(Say("REWARD", "奖励"), 60, Color.White, Middle, 0, 0, title: true).Outlined(3);
        AddButton(card, Say("PLAY", "播放"), Bottom, -135, 30, 250, () => UIParticleSystem.PlayByID("Reward"));
        AddButton(card, Say("STOP", "停止"), Bottom, 135, 30, 250, () => UIParticleSystem.StopByID("Reward"));
    }

    static void AddRadar(Transform card)
    {
        var screen = card.Image("Disc", Dark, Middle, 0, -25, 370, 370).Transform;
        // The rings are 123, 246 and 369 wide, the last just inside the disc of 370.
        for (var ring = 1; ring <= 3; ring++) screen.Image("Ring", Accent.WithAlpha(0.4f), Middle, 0, 0, ring * 123, ring * 123);
        var sweep = Add<RotateWorldObject>(screen.Area(Middle, 0, 0, 10, 10));
        sweep.Speed = 120;
        sweep.Forward = -Vector3.UnitZ; // clockwise
        // The direction has a length of about 1, so the line ends near 183, just short of the
        // disc's radius of 185. It is a child of the sweep and turns with it.
        sweep.Transform.Stroke(Vector2.Zero, new Vector2(0.282f, -0.959f) * 183, 3, Accent);
        var radar = Add<MatchRadarController>(screen);
        radar.rotateGo = sweep;
        // The nine points start in the centre and fully transparent, so none is seen until its
        // colour changes.
        radar.twinklingArr = [.. Enumerable.Range(0, 9).Select(_ => AddPoint())];

        RadarPointTwinkling AddPoint()
        {
            var image = screen.Image("Disc", Hud.WithAlpha(0), Middle, 0, 0, 18, 18);
            var point = Add<RadarPointTwinkling>(image);
            point.Image = image;
            return point;
        }
    }
}
