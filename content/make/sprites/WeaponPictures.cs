/*
 * Paints a picture for each weapon in a table and saves it under the weapon's id. Write runs the
 * rows in parallel: a square painting gets its wall, then the row's action adds a missile, a
 * cannon or flares, and Crop cuts the result to its final height. Later strokes cover earlier
 * ones, so the order of calls inside the painters decides what lies in front. Missiles and cannons
 * are laid out level, and Turned tilts them.
 */
using static SpriteMaker.Painting;
using static SpriteMaker.Shapes;

namespace SpriteMaker;

/// <summary>The weapons that players choose from, lying before a dark wall: ui/sprite/Weapon_ID. They point to the right.</summary>
static class WeaponPictures
{
    const int Width = 416, Height = 296;

    static readonly Vector3 steel = Rgb(0x8E9AA6), dark = Rgb(0x3A444E), white = Rgb(0xDDE4EA), olive = Rgb(0x6C7852), brass = Rgb(0xD8A850);

    /// <summary>
    /// The id becomes the file name and must be unique, or two parallel runs would write the same
    /// file. The actions run later, in Write.
    /// </summary>
    static readonly (int Id, int Wall, Action<Painting> Paint)[] all =
    [
        (1, 0x1E6E8C, painting => Missile(painting, 31, 4.6f, white, Rgb(0xE8662C), canards: 9, fins: 11)),
        (2, 0x3C5AA0, painting => Missile(painting, 43, 3.6f, white, Rgb(0x2C62C8), canards: 0, fins: 7)),
        (3, 0x6A4C9C, painting => Missile(painting, 38, 4.2f, steel, Rgb(0x8A50D8), canards: 0, fins: 9, hasIntakes: true)),
        (31, 0x66783C, painting => Missile(painting, 33, 5.6f, olive, Rgb(0xE8C030), canards: 6, fins: 12)),
        (32, 0x8A5A34, painting => Missile(painting, 37, 8, olive, Rgb(0xD04428), canards: 0, fins: 11)),
        (21, 0x2A7080, painting => Cannon(painting, barrels: [-3.4f, 0, 3.4f], length: 30, bore: 2.6f, clamps: 3)),
        (22, 0x4A6690, painting => Cannon(painting, barrels: [-3, 3], length: 34, bore: 3.8f, clamps: 1)),
        (23, 0x2E7C66, painting => Cannon(painting, barrels: [-5.4f, -1.8f, 1.8f, 5.4f], length: 23, bore: 2.8f, clamps: 2)),
        (24, 0x8C5038, painting => Cannon(painting, barrels: [0], length: 33, bore: 7.2f, clamps: 2, hasBrake: true)),
        (25, 0x5C5098, painting => Cannon(painting, barrels: [0], length: 41, bore: 3.6f, clamps: 4, hasBrake: true)),
        (41, 0x35506C, painting => Flares(painting, [new(24, 8), new(2, -7), new(-20, 9)], size: 1)),
        (42, 0x7A4A40, painting => Flares(painting, [new(30, 3), new(12, 11), new(11, -9), new(-8, 3), new(-26, 11), new(-27, -8)], size: 0.95f)),
    ];

    public static void Write(string folder)
    {
        // Every run has its own Painting and only reads the shared fields, so the order does not
        // matter. The folder must exist already.
        Parallel.ForEach(all, weapon =>
        {
            var painting = new Painting(Width) { RimLight = Rgb(weapon.Wall) };
            PaintWall(painting, Rgb(weapon.Wall));
            weapon.Paint(painting);
            File.WriteAllBytes(Path.Combine(folder, $"Weapon_{weapon.Id}.png"), Crop(painting.ToTexture()).EncodePng());
        });
    }

    static Texture2D Crop(Texture2D square)
    {
        var picture = new Texture2D(Width, Height);
        // Drops (416 - 296) / 2 = 60 rows at the bottom and as many at the top, so the middle
        // stays in the middle.
        for (var y = 0; y < Height; y++)
            for (var x = 0; x < Width; x++)
                picture[x, y] = square[x, y + (Width - Height) / 2];
        return picture;
    }

    static void PaintWall(Painting painting, Vector3 color)
    {
        // A constant -100 is inside everywhere, so the whole square is filled. Brightness is 0.62
        // at the origin and grows upwards; at (40, -36) it would be 0.62 - 0.4 - 0.25 = -0.03 and
        // is held at 0.16.
        painting.Fill(_ => -100, p => color * Math.Clamp(0.62f + p.Y / 90 - MathF.Abs(p.X) / 160, 0.16f, 1));
        for (var i = -6; i < 7; i++) painting.Fill(Line(new(9 * i - 16, -40), new(9 * i + 16, 40), 0.35f), Vector3.One, 0.07f);
    }

    /// <param name="half">Half its length.</param>
    /// <param name="canards">How far the small wings behind the nose stand out; 0 for none.</param>
    static void Missile(Painting painting, float half, float radius, Vector3 color, Vector3 trim, float canards, float fins, bool hasIntakes = false)
    {
        var noseLength = radius * 3.4f;
        // With half 31 and radius 4.6 the nose takes 15.64, so the tube ends at 15.36 and the tip
        // is at 31.
        var shoulder = half - noseLength;
        // Nozzle, fins and canards come before the body, which then hides their roots, set 1 unit
        // inside the radius.
        painting.Solid(Turned(Box(new(-half - 2.4f, -radius * 0.7f), new(-half + 3, radius * 0.7f))), dark, 2);
        painting.Solid(Turned(Pair(new(-half, radius - 1), new(-half + 1.5f, radius + fins * 0.7f), new(-half + 6, radius + fins * 0.7f), new(-half + 14, radius - 1))), dark, 1);
        if (canards > 0)
            painting.Solid(Turned(Pair(new(shoulder - 8, radius - 1), new(shoulder - 7, radius + canards * 0.5f), new(shoulder - 4, radius + canards * 0.5f), new(shoulder, radius - 1))), dark, 1);

        // The colour changes to the trim within an eighth of a unit on either side of the
        // shoulder. The point comes in tilted, so it is turned back before its X is compared.
        painting.Solid(Turned(Body(-half, shoulder, noseLength, radius)), p => Vector3.Lerp(color, trim, Math.Clamp(0.5f + 4 * (Unturned(p).X - shoulder), 0, 1)), radius, gloss: 0.5f);
        foreach (var x in (float[])[-half + 17, -half + 20]) painting.Fill(Turned(Box(new(x, -radius), new(x + 1.4f, radius))), trim, 0.85f);
        painting.Fill(Turned(Box(new(shoulder - 11, -radius), new(shoulder - 10.5f, radius))), dark, 0.6f);
        if (!hasIntakes) return;

        foreach (var side in (int[])[-1, 1])
        {
            var pod = Polygon(new(-half + 5, side * radius * 0.7f), new(-half + 5, side * radius * 1.7f), new(5, side * radius * 1.7f), new(9, side * radius * 0.7f));
            painting.Solid(Turned(pod), color * 0.85f, 2, gloss: 0.4f);
        }
    }

    /// <param name="barrels">How high each lies.</param>
    /// <param name="bore">The thickness of a barrel.</param>
    static void Cannon(Painting painting, float[] barrels, float length, float bore, int clamps, bool hasBrake = false)
    {
        // The last barrel's top serves as the height both above and below, so barrels must be
        // listed upwards, lie evenly about 0 and not be empty. For -3.4, 0, 3.4 and bore 2.6 it is
        // 4.7.
        var (breech, height) = (-length + 10, barrels[^1] + bore / 2);
        foreach (var y in barrels)
        {
            painting.Solid(Turned(Box(new(breech, y - bore / 2), new(length, y + bore / 2))), steel, bore / 2, gloss: 0.7f);
            painting.Fill(Turned(Box(new(length - 1, y - bore / 2), new(length, y + bore / 2))), dark);
            if (hasBrake) painting.Solid(Turned(Box(new(length - 8, y - bore * 0.8f), new(length - 1, y + bore * 0.8f), 0.8f)), dark * 1.3f, 2, gloss: 0.6f);
        }

        for (var i = 1; i <= clamps; i++)
        {
            // Spreads the clamps evenly over the free part of the barrels: for length 30 and 3
            // clamps the breech is at -20 and they stand at -2, 8 and 18.
            var x = breech + 8 + (length - breech - 10) * i / (clamps + 1);
            painting.Solid(Turned(Box(new(x, -height - 1), new(x + 2.6f, height + 1), 0.6f)), dark * 1.4f, 2, gloss: 0.4f);
        }

        // Painted after the barrels to cover their rear ends; the window and its four rounds then
        // go on top.
        painting.Solid(Turned(Box(new(breech - 14, -height - 3.5f), new(breech + 9, height + 3.5f), 2.5f)), dark * 1.7f, 4, gloss: 0.35f);
        painting.Solid(Turned(Box(new(breech - 10, -2), new(breech + 4, 2), 1)), dark, 1);
        for (var i = 0; i < 4; i++) painting.Solid(Turned(Box(new(breech - 9 + 3.4f * i, -1.3f), new(breech - 6.6f + 3.4f * i, 1.3f), 0.6f)), brass, 1.2f, gloss: 0.8f);
    }

    static void Flares(Painting painting, Vector2[] places, float size)
    {
        foreach (var place in places)
        {
            // The trail is painted from its far end inwards, so that the flare ends up on top.
            // Puff 14 lies 26.6 to the left and 9.8 up, with 3.24 times the radius; size changes
            // the puffs but not their spacing.
            for (var i = 14; i > 0; i--) painting.Fill(Circle(place + new Vector2(-1.9f * i, 0.05f * i * i), size * (1 + 0.16f * i)), Vector3.One, 0.12f, blur: 3);
            painting.Fill(Circle(place, 5 * size), Rgb(0xFF8A20), 0.75f, blur: 11 * size);
            painting.Fill(Star(place, 8 * size, 1.6f * size), Rgb(0xFFD070), 0.9f, blur: 0.8f);
            painting.Fill(Circle(place, 2.5f * size), Vector3.One, blur: 1.6f);
        }
    }

    /// <summary>A tube from the tail to the shoulder, and a nose that narrows from there.</summary>
    static Shape Body(float tail, float shoulder, float noseLength, float radius) => p =>
    {
        // 0 along the tube and 1 at the tip. The nose is an ellipse: at 0.6 of its length it still
        // has 0.8 of the radius. The clamp also keeps the root from going negative past the tip.
        var share = Math.Clamp((p.X - shoulder) / noseLength, 0, 1);
        return MathF.Max(MathF.Abs(p.Y) - radius * MathF.Sqrt(1 - share * share), MathF.Max(tail - p.X, p.X - shoulder - noseLength));
    };

    /// <summary>A fin above the body and its mirror image below.</summary>
    static Shape Pair(params Vector2[] fin)
    {
        var shape = Polygon(fin);
        // Folding Y upwards tests both halves against one polygon, so the fin has to lie above the
        // axis.
        return p => shape(p with { Y = MathF.Abs(p.Y) });
    }

    // Everything points up a little.
    static readonly (float Sin, float Cos) slope = MathF.SinCos(0.16f);

    /// <summary>
    /// A shape is a function of a point, so to tilt it up the point is turned down by the same
    /// angle, 0.16 radians or about 9 degrees. A tip at (31, 0) shows up near (30.6, 4.9).
    /// </summary>
    static Vector2 Unturned(Vector2 p) => new(p.X * slope.Cos + p.Y * slope.Sin, p.Y * slope.Cos - p.X * slope.Sin);

    static Shape Turned(Shape shape) => p => shape(Unturned(p));
}
