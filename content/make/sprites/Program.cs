/*
 * Draws the interface sprites and writes them as PNG files, with a JSON file that tells how each
 * may be stretched. The table of pictures comes first, and the loop and the JSON both run over it,
 * so a new row needs no other change here. The pilots' portraits follow in parallel, and then the
 * weapon, emoji and shop pictures are left to their own classes. The functions at the end build
 * the shapes that are too long for a table row; they only combine distance functions, which are
 * evaluated when a picture is drawn.
 */
using SpriteMaker;
using static SpriteMaker.Shapes;

// Makes the pictures that pages and the cockpit are put together from.
Vector2 Middle(float size) => new(size / 2);

// Shapes use the picture's own units, from (0, 0) at one corner to Size, not from the middle as in
// Painting. A name becomes both a file name and a JSON key, so it must be unique and free of
// quotes and backslashes. A border has to contain the corners that may not be stretched: the
// plate's cut of 18 lies within its 20. With a halo, leave at least that much room round the
// shape, or the rim is cut off: Prompt ends 3 units from the edge for a halo of 2.5.
Picture[] pictures =
[
    // plates
    new("Plate", new(48), CutBox(Vector2.Zero, new(48), 18), Border: 20),
    new("PlateFrame", new(48), CutBox(Vector2.Zero, new(48), 18).Rim(2), Border: 20),
    new("Round", new(32), Box(Vector2.Zero, new(32), 8), Border: 10),
    new("RoundFrame", new(32), Box(Vector2.Zero, new(32), 8).Rim(1.5f), Border: 10),
    new("Pill", new(64), Circle(Middle(64), 32), Border: 31),
    new("Soft", new(96), Box(Vector2.Zero, new(96), 44), Border: 46, Softness: 30),
    new("Line", new(8), Box(new(1), new(7)), Border: 2),

    // instruments
    new("Disc", new(96), Circle(Middle(96), 48)),
    new("Ring", new(250), Circle(Middle(250), 125).Rim(2)),
    new("RingSmall", new(40), Circle(Middle(40), 20).Rim(2.5f)),
    new("Diamond", new(48), Polygon(new(24, 1), new(47, 24), new(24, 47), new(1, 24)).Rim(3.5f)),
    new("Triangle", new(24), Polygon(new(12, 23), new(22, 3), new(2, 3))),
    new("Corner", new(20), Box(new(0, 17), new(20, 20)).Or(Box(Vector2.Zero, new(3, 20)))),
    new("Glow", new(96), Circle(Middle(96), 48), Softness: 48),

    // halos behind glyphs and images
    new("Glow_Round", new(48), Circle(Middle(48), 24), Softness: 24),
    new("Glow_Frame", new(48), Box(Vector2.Zero, new(48), 22), Border: 22, Softness: 30),

    // over the sky; a rung is its right half
    new("Nose", new(128, 96), Line(new(94, 48), new(122, 48), 4).Or(Line(new(6, 48), new(34, 48), 4)).Or(Line(new(64, 78), new(64, 90), 4)), Halo: 2.2f),
    new("Zone", new(30), Circle(Middle(30), 11.5f).Rim(4), Halo: 2.6f),
    new("Aim", new(60), Polygon(new(30, 4), new(56, 30), new(30, 56), new(4, 30)).Rim(4).Or(Circle(Middle(60), 3.6f)), Halo: 2.2f),
    new("Tick", new(24, 8), Box(new(2.5f), new(21.5f, 5.5f)), Border: 3.5f, Halo: 2),
    new("RungLevel", new(140, 32), Line(new(4, 16), new(136, 16), 3), Halo: 1.8f),
    new("RungAbove", new(140, 32), Line(new(4, 16), new(88, 16), 3).Or(Line(new(88, 16), new(88, 5), 3)), Halo: 1.8f),
    new("RungBelow", new(140, 32), Line(new(4, 16), new(22, 16), 3).Or(Line(new(37, 16), new(55, 16), 3)).Or(Line(new(70, 16), new(88, 16), 3)).Or(Line(new(88, 16), new(88, 27), 3)), Halo: 1.8f),
    new("Pointer", new(64), Mirrored(32, new(32, 59), new(58, 7), new(32, 19)), Halo: 3),

    // gun sight, dog-fight ring and damage
    new("Sight", new(80), Circle(Middle(80), 36).Rim(3).Without(Box(new(24, -1), new(56, 81))).Or(Circle(Middle(80), 3)), Halo: 2),
    new("SightNear", new(32, 20), Line(new(5, 5), new(16, 15), 3).Or(Line(new(16, 15), new(27, 5), 3)), Halo: 2),
    new("SightReady", new(112), Circle(Middle(112), 53).Rim(4).Without(Box(new(36, -1), new(76, 113))).Without(Box(new(-1, 36), new(113, 76))), Halo: 2),
    new("PursuitTime", new(250), Circle(Middle(250), 116).Rim(4), Halo: 1.2f),
    new("PursuitRing", new(250), Circle(Middle(250), 123).Rim(1.6f).Without(Box(new(117, -1), new(133, 251))).Without(Box(new(-1, 117), new(251, 133))), Halo: 1.1f),
    new("BulletHole", new(160), Cracks(Middle(160)), Halo: 1),
    new("Vignette", new(128), p => 42 - Box(new(56), new(72))(p), Softness: 42),

    // signs
    new("Jet", new(48), Mirrored(24, new(24, 47), new(27, 38), new(28, 29), new(45, 17), new(45, 13), new(28.5f, 17), new(27.5f, 9), new(33, 4), new(33, 2), new(24, 3.5f))),
    new("Missile", new(24, 48), Mirrored(12, new(12, 47), new(15, 42), new(15, 15), new(21, 7), new(21, 4), new(13.5f, 6.5f), new(13.5f, 1), new(12, 1))),
    new("Shell", new(15, 30), Box(new(3, 1), new(12, 19), 0.5f).Or(Polygon(new(7.5f, 29), new(12, 19.5f), new(3, 19.5f)))),
    new("Flare", new(32), Mirrored(16, new(16, 31), new(18, 18), new(31, 16), new(18, 14), new(16, 1))),
    new("Arrow", new(24), Line(new(8, 4), new(16, 12), 3).Or(Line(new(16, 12), new(8, 20), 3))),
    new("Check", new(24), Line(new(4, 12), new(10, 6), 3.5f).Or(Line(new(10, 6), new(20, 18), 3.5f))),
    new("Cross", new(24), Line(new(5, 5), new(19, 19), 3).Or(Line(new(5, 19), new(19, 5), 3))),
    new("Eye", new(40), Eye(Middle(40))),
    new("EyeShut", new(40), Eye(Middle(40)).Without(Line(new(6, 6), new(34, 34), 7)).Or(Line(new(7, 7), new(33, 33), 3))),
    new("Person", new(48), Circle(new(24, 33), 10).Or(Circle(new(24, 2), 20).And(Box(new(0, 3), new(48, 24))))),
    new("Plus", new(24), Line(new(12, 4), new(12, 20), 3).Or(Line(new(4, 12), new(20, 12), 3))),
    new("Star", new(32), Star(Middle(32), 15.5f, 6.5f)),
    new("Lock", new(24), Box(new(4, 2), new(20, 13), 2).Or(Box(new(7, 8), new(17, 22), 5).Rim(2.5f)).Without(Circle(new(12, 7.5f), 1.8f))),
    new("Gear", new(32), Gear(Middle(32))),

    // between the two sides on the loading page
    new("Versus", new(128, 80), Polyline(12, new(20, 66), new(32, 14), new(62, 66)).Or(Polyline(12, new(112, 65), new(83, 65), new(78, 41), new(104, 39), new(98, 15), new(64, 15))), Halo: 4),

    // way points
    new("Icon_Radar_Flyframe", new(24), Circle(Middle(24), 11).Rim(3)),
    new("Icon_Radar_A", new(24), Line(new(5, 3), new(12, 21), 3).Or(Line(new(12, 21), new(19, 3), 3)).Or(Line(new(8, 9), new(16, 9), 3))),
    new("Icon_Radar_B", new(24), Box(new(6, 2), new(19, 13.5f), 5).Rim(3).Or(Box(new(6, 10.5f), new(18, 22), 5).Rim(3)).Or(Box(new(6, 2), new(9, 22)))),
    new("Icon_Radar_C", new(24), Circle(Middle(24), 10).Rim(3).Without(Box(new(15, 7), new(24, 17)))),

    // red dots, the guide's pointer and the busy wheel
    new("Prompt", new(32), Circle(Middle(32), 13), Halo: 2.5f) { Color = new(1, 0.25f, 0.2f) },
    new("PromptGreen", new(32), Circle(Middle(32), 13), Halo: 2.5f) { Color = new(0.2f, 0.8f, 0.4f) },
    new("GuideArrow", new(96), Mirrored(48, new(48, 52), new(84, 84), new(84, 58), new(48, 26)).Moved(new(0, -18)).Or(Mirrored(48, new(48, 66), new(72, 88), new(72, 72), new(48, 50))), Halo: 3),
    .. Enumerable.Range(0, 12).Select(frame => new Picture($"tx_00{frame:00}", new(48), BusyWheel(Middle(48), frame))),

    .. BattlePictures.All,
    .. SkillIcons.All,
];

var folder = Path.Combine(ContentFolder.Package, "ui", "sprite");
// Also creates the missing parents, among them the "ui" folder that sprites.json goes into, and
// does nothing if they exist. It must come before the first write.
Directory.CreateDirectory(folder);
// Existing files are overwritten, but a file whose row was removed from the table stays in the
// folder.
foreach (var picture in pictures)
    File.WriteAllBytes(Path.Combine(folder, picture.Name + ".png"), picture.Draw().EncodePng());

// Borders are given in units but written in pixels, so Plate's 20 becomes 40. Both numbers use the
// constant that sets the texture size, so they stay in step when it changes. Rows without a border
// get an entry too, with 0.
var lines = pictures.Select(picture => $"  \"ui_sprite_{picture.Name}\": {{ \"border\": {picture.Border * Picture.PixelsPerUnit}, \"pixelsPerUnit\": {100 * Picture.PixelsPerUnit} }}");
File.WriteAllText(Path.Combine(ContentFolder.Package, "ui", "sprites.json"), "{\n" + string.Join(",\n", lines) + "\n}\n");
// Each portrait paints on its own canvas and writes to a file named after its own id, so the order
// in which they finish does not matter. The call returns when all are done. Portraits get no entry
// in sprites.json.
Parallel.ForEach(Portrait.All, portrait => File.WriteAllBytes(Path.Combine(folder, $"Pilot_{portrait.Id}.png"), portrait.Draw().EncodePng()));
WeaponPictures.Write(folder);
EmojiPictures.Write(Path.Combine(ContentFolder.Package, "ui"));
ShopPictures.Write(ContentFolder.Package);
// Counts the rows of the table only, not the portraits or what the other classes write.
Console.WriteLine($"{pictures.Length} sprites in {folder}");

// Splintered glass round a hole: rays of uneven length, some joined by cross cracks.
static Shape Cracks(Vector2 center)
{
    const int rays = 11;
    Vector2 At(int ray, float radius) => center + radius * new Vector2(MathF.Sin(Angle(ray)), MathF.Cos(Angle(ray)));
    // Shifts each ray by up to 0.35 of a step, so that neighbours are uneven but never change
    // places. The remainder gives ray 11 the same shift as ray 0, so indices past the last ray
    // wrap round to the right direction.
    float Angle(int ray) => (ray + 0.35f * MathF.Sin(ray % rays * 5.1f)) * MathF.Tau / rays;

    var glass = Circle(center, 10);
    for (var i = 0; i < rays; i++)
    {
        // Rays are 29 to 75 long, which stays inside the 80 units from the middle to the edge of
        // BulletHole.
        var (length, across) = (52 + 23 * MathF.Sin(i * 2.3f), 24 + 6 * MathF.Sin(i * 3.7f));
        // A thin spike whose base lies 2 units from the centre, three rays to either side, and
        // then a short shard next to it. The base uses i + rays - 3 because i - 3 would be
        // negative for the first rays, and a negative remainder would give another shift than the
        // ray it stands for.
        glass = glass.Or(Polygon(At(i, length), At(i + 3, 2), At(i + rays - 3, 2))).Or(Polygon(center, At(i, 12 + i % 3 * 5), At(i + 1, 15)));
        // Leaves out rays 0, 3, 6 and 9, so that the ring of cross cracks has gaps.
        if (i % 3 != 0) glass = glass.Or(Line(At(i, across), At(i + 1, across - 3), 1.4f));
        // Rays 1, 5 and 9 get a second, thinner crack further out.
        if (i % 4 == 1) glass = glass.Or(Line(At(i, across + 13), At(i + 1, across + 9), 1.1f));
    }

    // Cut last, because the spikes and shards run through the middle and would fill the hole
    // again.
    return glass.Without(Circle(center, 8));
}

// Twelve dots that shrink behind the leading one, which moves clockwise.
static Shape BusyWheel(Vector2 center, int frame) => Enumerable.Range(0, 12)
    .Select(behind => Circle(center + 19 * new Vector2(MathF.Sin((frame - behind) * MathF.Tau / 12), MathF.Cos((frame - behind) * MathF.Tau / 12)), 4.4f - 0.3f * behind))
    .Aggregate(Shapes.Or);

// Needs at least two corners: with fewer there are no pairs, and Aggregate throws on an empty
// sequence. Line has round ends, so the joints are round as well.
static Shape Polyline(float width, params Vector2[] corners) =>
    corners.Zip(corners.Skip(1), (from, to) => Line(from, to, width)).Aggregate(Shapes.Or);

// Two circles of radius 21, shifted 11 down and up, overlap in an almond 20 high and about 36
// wide. Rim keeps only its outline, so the pupil has to be added after it.
static Shape Eye(Vector2 center) =>
    Circle(center - new Vector2(0, 11), 21).And(Circle(center + new Vector2(0, 11), 21)).Rim(3).Or(Circle(center, 5));

static Shape Gear(Vector2 center)
{
    var gear = Circle(center, 11);
    // Each bar runs right through the centre, so four of them, 45 degrees apart, make eight teeth.
    for (var i = 0; i < 4; i++)
    {
        // Half a bar. With the round end of 2.25 a tooth reaches 15.75, just inside the 16 that a
        // picture of 32 units has.
        var way = new Vector2(MathF.Sin(i * MathF.PI / 4), MathF.Cos(i * MathF.PI / 4)) * 13.5f;
        gear = gear.Or(Line(center - way, center + way, 4.5f));
    }

    // Has to follow the bars, which would otherwise cross the hole.
    return gear.Without(Circle(center, 5));
}
