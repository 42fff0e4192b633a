using static SpriteMaker.Shapes;

namespace SpriteMaker;

/// <summary>The chat's emoji: an atlas of static ones, and the frames of those that config/chatEMJPackage.json lists.</summary>
static class EmojiPictures
{
    const int Columns = 4, Rows = 5, CellPixels = 96, FramePixels = 160;
    const string Ink = "#4A2A08", Yellow = "#FFCB3D", Amber = "#E8950F", Red = "#F0473C", Blue = "#4FC3FF", Steel = "#D5E2EC", White = "#FFFFFF";

    static readonly Sticker face = Ball(Yellow, Amber);
    static readonly Shape eyes = Both(Line(new(15, 7), new(15, 14), 9));
    static readonly Shape happyEyes = Both(Arch(new(16, 7), 9));
    static readonly Shape smile = Circle(new(0, 2), 27).Rim(5).And(p => p.Y + 10);
    static readonly Shape frown = Circle(new(0, -36), 21).Rim(5).And(p => -p.Y - 26);
    static readonly Shape grin = Circle(new(0, -5), 26).And(p => p.Y + 7);
    static readonly Shape heart = Both(Circle(new(18, 14), 23)).Or(Mirrored(0, new(0, 10), new(35, -1.5f), new(0, -38)));
    static readonly Shape drop = Circle(default, 8).Or(Mirrored(0, new(0, 16), new(7, 4)));
    static readonly Shape jet = Mirrored(0, new(0, 46), new(7, 26), new(9, 10), new(42, -14), new(42, -23), new(9, -15), new(8, -29), new(19, -38), new(19, -44), new(0, -39));
    static readonly Sticker laugh = face.With((happyEyes, Ink), (grin, Ink), (grin.And(Circle(new(0, -36), 16)), Red), (grin.And(p => -p.Y - 14), White));
    static readonly Sticker pilot = face.With((smile.Moved(new(0, -3)), Ink), (Circle(default, 46).And(p => 12 - p.Y), "#8A5A2E"), (Line(new(-43, 14), new(43, 14), 7), Ink),
        (Both(Circle(new(17, 12), 16)), Steel), (Both(Circle(new(17, 12), 12)), "#1E7FB8"), (Line(new(-23, 13), new(-18, 18), 3).Or(Line(new(11, 13), new(16, 18), 3)), White));

    static readonly Sticker[] cells =
    [
        face.With((eyes, Ink), (smile, Ink)),
        laugh,
        face.With((Line(new(-15, 7), new(-15, 14), 9), Ink), (Line(new(9, 10), new(23, 11), 5), Ink), (smile, Ink)),
        face.With((Both(Box(new(4, -2), new(33, 20), 8)).Or(Line(new(-38, 17), new(38, 17), 5)), "#16222E"), (smile, Ink)),
        face.With((Both(heart.Scaled(0.32f).Moved(new(17, 12))), Red), (grin, Ink)),
        face.With((eyes, Ink), (Both(Arch(new(16, 20), 9)), Ink), (Line(new(0, -17), new(0, -22), 19), Ink)),
        face.With((eyes, Ink), (frown, Ink)),
        face.With((Both(Line(new(19, 8), new(19, -30), 11)).And(Circle(default, 45)), Blue), (Both(Line(new(9, 11), new(27, 9), 5)), Ink), (Line(new(0, -15), new(0, -20), 16), Ink)),
        Ball("#FF6A4D", "#C8321E").With((eyes.Moved(new(0, -5)), Ink), (Both(Line(new(7, 13), new(27, 23), 5)), Ink), (frown, Ink)),
        face.With((happyEyes, Ink), (Line(new(-14, -19), new(14, -16), 5), Ink), (drop.Moved(new(33, 22)), Blue)),
        face.With((Both(Line(new(10, 4), new(23, 17), 5).Or(Line(new(10, 17), new(23, 4), 5))), Ink), (Line(new(-13, -19), new(13, -19), 5), Ink)),
        pilot,
        new((heart, Red), (Line(new(-27, 18), new(-20, 25), 6), "#FFFFFFB0")),
        new((Star(45), Amber), (Star(36), Yellow)),
        new((drop.Scaled(3.6f).Moved(new(0, -14)), Red), (drop.Scaled(2.4f).Moved(new(0, -21)), "#FF9A1F"), (drop.Scaled(1.3f).Moved(new(0, -28)), "#FFE680")),
        new((Turned(jet, -40), Steel), (Turned(Line(new(0, 14), new(0, 26), 6), -40), "#1E7FB8")),
        new((Circle(default, 38).Rim(7).Or(Box(new(-1, 22), new(3.5f, 46)).Or(Box(new(22, -1), new(46, 3.5f))).Quartered()).Or(Circle(default, 7)), Red)),
    ];

    /// <summary>Each gets the share of its loop that has passed.</summary>
    static readonly (int Id, int Frames, Func<float, Sticker> At)[] animations =
    [
        (1001, 8, Salute),
        (1002, 8, t => laugh.With((Both(drop.Scaled(0.9f).Moved(new(34 + 6 * t, 2 - 22 * t))), Blue)).Changed(shape => Turned(shape, 12 * Wave(t)).Scaled(0.92f))),
        (1003, 12, t => Rocket(t, new(-16, 12), Yellow).Over(Rocket((t + 0.66f) % 1, new(18, 16), Blue)).Over(Rocket((t + 0.33f) % 1, new(4, -17), Red))),
        (2001, 10, t => pilot.Changed(shape => Turned(shape, 14 * Wave(t)).Scaled(0.9f).Moved(new(0, 4 * Wave(2 * t))))),
        (2002, 10, t => new Sticker((Circle(default, 32).Rim(4), "#4FC3FF90"), (Turned(jet.Scaled(0.42f).Moved(new(30, 0)), 360 * t), Steel))),
    ];

    public static void Write(string uiFolder)
    {
        var atlas = new Texture2D(Columns * CellPixels, Rows * CellPixels);
        for (var i = 0; i < cells.Length; i++) cells[i].DrawInto(atlas, i % Columns * CellPixels, (Rows - 1 - i / Columns) * CellPixels, CellPixels);
        Save("texture/EmojiAtlas", atlas);
        Save("sprite/Icon_Gold", face.With((Circle(default, 34).Rim(4), Amber), (Star(23), Amber)).Draw(CellPixels));

        Directory.CreateDirectory(Path.Combine(uiFolder, "sprite", "Emoji"));
        foreach (var (id, frames, at) in animations)
            for (var frame = 0; frame < frames; frame++)
                Save($"sprite/Emoji/{id}_{frame + 1:D2}", at((float)frame / frames).Draw(FramePixels));

        void Save(string name, Texture2D picture) => File.WriteAllBytes(Path.Combine(uiFolder, name + ".png"), picture.EncodePng());
    }

    static Sticker Salute(float t)
    {
        var hand = Turned(Line(new(0, 0), new(27, 0), 15), 28 + 50 * Math.Max(0, -Wave(t))).Moved(new(-42, 13));
        return face.With((eyes, Ink), (Line(new(-12, -20), new(12, -20), 5), Ink), (p => hand(p) - 2.5f, "#B86E00"), (hand, Yellow)).Changed(shape => shape.Scaled(0.92f));
    }

    static Sticker Rocket(float t, Vector2 center, string color)
    {
        var spark = Line(new(29 * t * t, 0), new(5 + 24 * MathF.Sqrt(t), 0), 5.5f * (1 - t) + 0.5f);
        return new Sticker([.. Enumerable.Range(0, 10).Select(i => (Turned(spark, i * 36).Moved(center), color))]);
    }

    static Sticker Ball(string light, string shade) => new((Circle(default, 45), shade), (Circle(new(0, 1.5f), 41.5f), light));

    static Shape Both(Shape right) => p => right(p with { X = MathF.Abs(p.X) });

    static Shape Arch(Vector2 center, float radius) => Circle(center, radius).Rim(4.5f).And(p => center.Y - p.Y);

    static Shape Star(float radius) => Shapes.Star(default, radius, radius * 0.48f);

    /// <summary>Anticlockwise about the origin.</summary>
    static Shape Turned(Shape shape, float degrees) => p => shape(Vector2.Transform(p, Matrix3x2.CreateRotation(-degrees * Mathx.DegToRad)));

    static float Wave(float t) => MathF.Sin(t * MathF.Tau);
}
