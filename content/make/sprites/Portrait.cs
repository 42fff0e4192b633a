/*
 * Paints a head-and-shoulders picture from a few colours and switches, by formula alone. Draw
 * makes a new Painting and hands it to the Paint methods in turn; they read the record's values
 * and change only that painting. Their order is the order of depth, from the sky to the mask,
 * because each one paints over what is already there. Parts are distance functions, put together
 * from Ellipse, Bent and Both and from those in Shapes, in units from -50 to 50. Fill lays plain
 * or blurred colour, while Solid adds light and a cast shadow.
 */
using static SpriteMaker.Painting;
using static SpriteMaker.Shapes;

namespace SpriteMaker;

/// <summary>A pilot in helmet and flight suit before the sky. Colours are 0xRRGGBB. Paired features are drawn on the right and mirrored.</summary>
/// <param name="Id">The pilot's row in the pilot table.</param>
/// <param name="Marking">The part of the helmet that has the trim colour.</param>
sealed record Portrait(int Id, int Skin, int Hair, int Eyes, int Helmet, int Trim, int Visor, int Suit, int Sky, int Horizon, Shape Marking)
{
    static readonly Vector3 rubber = Rgb(0x252A32), steel = Rgb(0xAEB8C2), ink = Rgb(0x1C1216);
    /// <summary>
    /// So far inside that a Fill with it covers the whole canvas fully, right up to its edges.
    /// </summary>
    static readonly Shape everything = _ => -100;
    static readonly Shape shell = Ellipse(new(0, 11), 29, 32).Blend(Both(Ellipse(new(20, -4), 9, 16)), 5);

    /// <summary>
    /// Changes proportions and adds the side hair and the fringe; without it the hair colour shows
    /// only in the brows and the beard.
    /// </summary>
    public bool IsWoman { get; init; }

    public bool HasVisorDown { get; init; }

    public bool HasMaskOn { get; init; }

    /// <summary>From 0 to 1; stubble is about 0.3.</summary>
    public float Beard { get; init; }

    /// <summary>Units by which the corners of the mouth rise.</summary>
    public float Smile { get; init; }

    /// <summary>Units by which the inner ends of the brows sink.</summary>
    public float Frown { get; init; }

    /// <summary>
    /// Each read builds the array and its shapes anew. Ids must differ, because the file names are
    /// made from them. A marking may reach past the helmet, as it only picks the shell's colour:
    /// some boxes go up to y = 50, while the shell ends at about 43.
    /// </summary>
    public static Portrait[] All =>
    [
        new(1001, 0xE6AE88, 0x5A3820, 0x3C88B0, 0xE8ECF0, 0x18A0D0, 0x1890C8, 0x55623E, 0x1560A8, 0xA8E8F0, Both(Box(new(3, 0), new(9, 50)))) { Beard = 0.25f, Smile = 1.3f },
        new(1002, 0xF4C4A4, 0xC2481C, 0x40985C, 0xF4BC20, 0x22242C, 0xE07818, 0x38465C, 0x284C90, 0xFFD890, Both(Line(new(0, 34), new(30, 50), 5).Or(Line(new(20, 12), new(32, 18), 4)))) { IsWoman = true, Smile = 1.8f },
        new(1003, 0x8E5C3E, 0x181214, 0x48280F, 0x646E78, 0xF07820, 0x506070, 0x42483A, 0x28303E, 0xE89858, Box(new(-7, 0), new(7, 50))) { Beard = 0.9f, Frown = 1.3f },
        new(1004, 0xEDBE98, 0x16141E, 0x4A2C18, 0xD42C30, 0xF8F0E8, 0xF0A830, 0x282C38, 0x58246C, 0xFF9460, Line(new(-24, 8), new(12, 46), 8)) { IsWoman = true, HasVisorDown = true, Smile = 1.2f },
        new(1005, 0xC8926A, 0x20160F, 0x70902C, 0x48803A, 0xC8F040, 0x40C078, 0x303A2C, 0x0E3C48, 0xA0D8A0, Both(Line(new(4, 32), new(14, 48), 3).Or(Line(new(22, 4), new(30, 14), 3)))) { HasMaskOn = true, Frown = 1.8f },
        new(1006, 0xF2D0BC, 0xE4DCC8, 0x6888C8, 0xC8C0EC, 0x6848C0, 0x8860E0, 0x484868, 0x282868, 0xE8B8E0, Ellipse(new(0, 11), 26, 29).Rim(2.5f)) { IsWoman = true, Smile = 0.5f, Frown = 0.5f },
        new(1007, 0xDCA888, 0xC8C8C8, 0x587080, 0x203C70, 0xE8C058, 0xC89838, 0x7C6848, 0x3068A8, 0xF8E8C0, Both(Box(new(1.5f, 0), new(4, 50)).Or(Box(new(6.5f, 0), new(9, 50))))) { Beard = 0.95f, Smile = 0.8f, Frown = 0.4f },
        new(1008, 0xA46C48, 0x1C1010, 0x804818, 0x24242E, 0xF0B838, 0xF0B030, 0x681C2C, 0x0C1030, 0xE85878, Both(Polygon(new(0, 30), new(5, 46), new(0, 46)).Or(Line(new(22, 6), new(31, 10), 3)))) { IsWoman = true, Smile = 0.9f, Frown = 1 },
    ];

    Shape Face => Ellipse(new(0, 4), 17.5f, 19).Blend(IsWoman ? Ellipse(new(0, -9), 10, 12.5f) : Box(new(-12, -22), new(12, 0), 9), 6);

    public Texture2D Draw()
    {
        var painting = new Painting(384) { RimLight = Rgb(Horizon) };
        PaintSky(painting);
        PaintSuit(painting);
        PaintHead(painting);
        PaintEyes(painting);
        PaintMouth(painting);
        PaintHelmet(painting);
        PaintMask(painting);
        // Inside means far from the middle here, so this darkens the corners. It starts 44 units
        // out (62 - 36 / 2); at a corner, 70.7 units out, the ink covers about 42 %.
        painting.Fill(p => 62 - p.Length(), ink, 0.5f, blur: 36);
        return painting.ToTexture();
    }

    /// <summary>
    /// Reads the right half for both sides, so whatever the shape has left of x = 0 is lost. It has
    /// to go outside a Bent with its own middle, or the left copy would bend about the right one's
    /// middle.
    /// </summary>
    static Shape Both(Shape right) => p => right(p with { X = MathF.Abs(p.X) });

    /// <summary>
    /// True distance only for a circle. Along the longer axis it grows too slowly, so blurs get
    /// wider there: a cloud of 16 by 3 with blur 5 fades out 5.5 units above its centre but about
    /// 29 units beside it.
    /// </summary>
    static Shape Ellipse(Vector2 center, float width, float height) => p => (((p - center) / new Vector2(width, height)).Length() - 1) * MathF.Min(width, height);

    /// <summary>Bends a shape up at both sides, by that much at <paramref name="reach"/> from the middle.</summary>
    static Shape Bent(Shape shape, float rise, float reach, float middle = 0) => p => shape(p with { Y = p.Y - rise * MathF.Pow((p.X - middle) / reach, 2) });

    void PaintSky(Painting painting)
    {
        // In the middle column the horizon colour ends at y = -32 and the sky colour is reached at
        // y = 40; the x term tilts these bands up to the right.
        painting.Fill(everything, p => Vector3.Lerp(Rgb(Horizon), Rgb(Sky), Math.Clamp((p.Y + 32 - 0.25f * p.X) / 72, 0, 1)));
        painting.Fill(Circle(new(42, -8), 14), Vector3.One, 0.7f, blur: 44);
        for (var i = 0; i < 7; i++) painting.Fill(Ellipse(new(-48 + 16 * i, -22 + 9 * MathF.Sin(i * 2.4f + Id)), 16, 3), Vector3.One, 0.3f, blur: 5);
        // The id picks one of three heights on the left and one of four on the right: 1001 gives
        // 24 and 48. Both ends lie outside the canvas, so the streak has no visible tip.
        painting.Fill(Line(new(-52, 2 + Id % 3 * 11), new(52, 60 - Id % 4 * 12), 0.7f), Vector3.One, 0.4f, blur: 1.4f);
    }

    void PaintSuit(Painting painting)
    {
        var shoulders = Ellipse(new(0, -56), IsWoman ? 45 : 52, 27);
        painting.Solid(shoulders, Rgb(Suit), 16);
        painting.Solid(Box(new(-9.5f, -36), new(9.5f, -10), 5), Rgb(Skin) * 0.72f, 8);
        painting.Solid(Bent(Line(new(-13, -34), new(13, -34), 8), 6, 13), Rgb(Suit) * 1.2f, 4);
        painting.Fill(Line(new(0, -31), new(0, -52), 0.9f), steel, 0.7f);
        painting.Solid(Both(Line(new(23, -34), new(19, -54), 7)), rubber * 1.4f, 2);
        painting.Solid(Both(Box(new(16.5f, -47), new(25, -41), 1.2f).Rim(1.5f)), steel, 1, gloss: 0.6f);
        painting.Solid(Circle(new(34, -45), 4), Rgb(Trim), 1.5f);
    }

    void PaintHead(Painting painting)
    {
        var (skin, face) = (Rgb(Skin), Face);
        var shadow = skin * new Vector3(0.6f, 0.45f, 0.45f);
        // Backs the face, which is narrower than the helmet's opening at the jaw; otherwise sky
        // and suit would show in the gap.
        painting.Fill(Ellipse(new(0, 2), 24, 23), rubber * 0.5f);
        if (IsWoman) painting.Solid(Both(Line(new(17, 6), new(16.5f, -22), 7)), Rgb(Hair), 4, gloss: 0.2f);
        painting.Solid(face, skin, 13, gloss: 0.05f);
        painting.Fill(Both(Ellipse(new(10, -5), 4.5f, 3)), Rgb(0xE05050), IsWoman ? 0.2f : 0.1f, blur: 7);
        painting.Fill(Both(Ellipse(new(7.5f, 5), 5.5f, 3)), shadow, 0.4f, blur: 4);

        // The half plane below y = -12.5 climbs by 9 at x = 15, which takes the beard up along the
        // jaw; the bent line is the moustache.
        var beard = face.And(Bent(p => p.Y + 12.5f, 9, 15)).Or(Bent(Line(new(-5, -10), new(5, -10), 3), -1.6f, 5));
        // A Beard of 0 is an opacity of 0 and leaves the skin as it was. The colour is lighter on
        // the left, towards the key light, and the sines draw wavy strands about one unit apart.
        painting.Fill(beard, p => Rgb(Hair) * (0.85f - p.X / 70 + 0.07f * MathF.Sin(p.X * 6 + MathF.Sin(p.Y * 1.3f) * 2)), Beard, blur: 1.6f);

        // The nose: its shaded side, the shadow below it, its lit ridge and the nostrils.
        var width = IsWoman ? 1.7f : 2.3f;
        painting.Fill(Line(new(1.8f, 3), new(width + 0.6f, -5), 1.6f), shadow, 0.5f, blur: 2.4f);
        painting.Fill(Ellipse(new(0.4f, -6.8f), width + 1.6f, 1.2f), shadow, 0.7f, blur: 1.4f);
        painting.Fill(Line(new(-0.4f, 2), new(-0.4f, -4.6f), 1.4f), skin * 1.2f, 0.7f, blur: 1.8f);
        painting.Fill(Both(Ellipse(new(width, -6.5f), 0.9f, 0.5f)), ink, 0.55f, blur: 0.6f);
        // Keeps what the circle leaves of the upper face, so the fringe hangs lower on the left:
        // to about y = 3.7 at x = -15, but only to 14 in the middle.
        if (IsWoman) painting.Solid(face.Without(Circle(new(7, -12), 27)), p => Rgb(Hair) * (1 + 0.1f * MathF.Sin(2.2f * (p.Y - 0.6f * p.X))), 2, gloss: 0.15f);
    }

    void PaintEyes(Painting painting)
    {
        var eye = Both(Circle(new(7.6f, 0.6f), 5.3f).And(Circle(new(7.4f, 8), 5.7f)));
        painting.Fill(eye, Rgb(0xF0E8E4));
        painting.Fill(eye.And(Both(Circle(new(7.4f, 4.3f), 2))), p => Rgb(Eyes) * (1 + (4 - p.Y) * 0.25f));
        painting.Fill(Both(Circle(new(7.4f, 4.3f), 0.95f)), ink);
        painting.Fill(Both(Bent(Line(new(3.6f, 5.8f), new(IsWoman ? 12.3f : 11.6f, 5.9f), IsWoman ? 1.05f : 0.7f), -1.7f, 4, middle: 7.6f)), ink);
        // Not mirrored: both glints sit 0.7 left of their pupil, as they come from the same light.
        painting.Fill(Circle(new(6.7f, 4.8f), 0.5f).Or(Circle(new(-8.1f, 4.8f), 0.5f)), Vector3.One);
        painting.Fill(Both(Bent(Line(new(3.2f, 9.6f - Frown), new(12.6f, 9.8f), IsWoman ? 1.1f : 1.9f), -1, 4.5f, middle: 9)), Rgb(Hair) * 0.7f, blur: 0.5f);
    }

    void PaintMouth(Painting painting)
    {
        var lips = Rgb(Skin) * (IsWoman ? new Vector3(0.88f, 0.46f, 0.5f) : new Vector3(0.84f, 0.64f, 0.64f));
        painting.Fill(Bent(Ellipse(new(0, -13.1f), 5.2f, IsWoman ? 2.1f : 1.6f), Smile, 5.2f), lips, blur: 0.6f);
        painting.Fill(Bent(Line(new(-5.2f, -12.7f), new(5.2f, -12.7f), 0.55f), Smile, 5.2f), ink, 0.75f);
        painting.Fill(Ellipse(new(-0.8f, -13.9f), 1.8f, 0.4f), Vector3.One, 0.3f, blur: 0.7f);
    }

    void PaintHelmet(Painting painting)
    {
        // Reaches down to -40, well below the shell, so that the helmet stays open at the bottom.
        var opening = Box(new(-18.5f, -40), new(18.5f, 16), 10);
        // A band from 1.5 outside the opening's edge to 1.5 inside it. The shell, painted later,
        // covers all but the inner 2.5 units, which remain as the lining.
        painting.Solid(opening.Grown(1.5f).Rim(3).And(shell), rubber, 1.5f);
        painting.Fill(shell.Without(opening.Grown(1)).Moved(new(0.5f, -1.5f)), ink, 0.35f, blur: 4);

        // Lit as a whole sphere, not as a ring, and then cut open.
        painting.Solid(shell, p => Vector3.Lerp(Rgb(Trim), Rgb(Helmet), Math.Clamp(0.5f + 4 * Marking(p), 0, 1)), 26, gloss: 0.55f, cut: opening.Grown(1));

        var (low, high) = HasVisorDown ? (-2.5f, 17f) : (18.5f, 32f);
        var visor = Bent(Box(new(-23, low), new(23, high), 6), HasVisorDown ? 1 : -4.5f, 23);
        if (HasVisorDown) visor = visor.Without(Ellipse(new(0, -4), 3.6f, 5));
        painting.Solid(Both(Line(new(20, low + 5), new(26, 5), 3.4f)), rubber, 1.5f);
        painting.Solid(visor.Grown(0.9f), rubber, 1);
        // Opaque, so a lowered visor hides the eyes and brows. It overpaints all of the solid
        // before it except a frame 0.9 wide.
        painting.Fill(visor, p => Vector3.Lerp(Rgb(Visor) * 1.15f, Rgb(Visor) * 0.12f, Math.Clamp((p.Y - low + 3 - 0.1f * p.X) / (high - low), 0, 1)));
        painting.Fill(visor.And(Line(new(-17, low - 3), new(-9, high + 3), 5).Or(Line(new(-11, low - 3), new(-3, high + 3), 1.3f))), Vector3.One, 0.38f, blur: 0.8f);
        painting.Solid(Both(Circle(new(25.5f, 4), 3)), steel, 2.5f, gloss: 0.7f);
    }

    /// <summary>On the face, or hanging from one strap.</summary>
    void PaintMask(Painting painting)
    {
        var at = HasMaskOn ? new Vector2(0, -12) : new Vector2(-24, -27);
        var size = HasMaskOn ? 1 : 0.72f;
        // Scales before it moves, because parts are drawn about the origin; the other way round
        // the offset would shrink too.
        Shape Placed(Shape shape) => shape.Scaled(size).Moved(at);

        // Goes from the far end to the mask, so that each ring of the hose overlaps the one below
        // it. When the mask is worn, ring 11 is centred at (10.9, -50.4), just off the canvas.
        for (var i = 11; i >= 0; i--) painting.Solid(Placed(Ellipse(new(i * i * 0.09f, -12 - 2.4f * i), 4.8f, 2)), rubber * 1.5f, 2);
        painting.Solid(HasMaskOn ? Both(Line(new(8, -11), new(24, -6), 3.2f)) : Line(at, new(-24, -8), 3), rubber * 1.3f, 1.5f);
        // Roundness is in canvas units and Scaled does not affect it, hence the factor.
        painting.Solid(Placed(Ellipse(new(0, -3), 12, 9.5f).Blend(Ellipse(new(0, 6), 3.6f, 7), 6)), Rgb(0x59625E), 8 * size, gloss: 0.25f);
        painting.Solid(Placed(Circle(new(0, -5), 4.8f)), rubber, 2, gloss: 0.3f);
        painting.Solid(Placed(Circle(new(0, -5), 3.2f).Rim(0.9f)), steel, 0.6f);
        painting.Solid(Both(Box(new(21.5f, -10), new(26.5f, -4.5f), 1.2f)), steel * 0.8f, 1.2f, gloss: 0.5f);
    }
}
