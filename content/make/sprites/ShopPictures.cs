/*
 * Builds the shop's pictures from flat coloured shapes and saves them as PNG files under a package
 * folder. Write is the entry point: it stacks copies of one gem into packs, draws the crystal as
 * it is, and lets Ticket make a sticker for each colour. The stickers become pixels in Draw, and
 * the local Save stores them. File names come partly from the tables, so renaming a row renames
 * its file.
 */
using static SpriteMaker.Shapes;

namespace SpriteMaker;

/// <summary>The shop's packs of diamonds, power crystals, and the coupons of the account centre.</summary>
static class ShopPictures
{
    /// <summary>
    /// A sticker is 100 units wide, so a ticket has 12 pixels to the unit, and its 192 pixels show
    /// 16 units, from y = -8 to 8. The box in Ticket has that same height; change them together.
    /// </summary>
    const int GemPixels = 256, TicketWidth = 1200, TicketHeight = 192;

    static readonly Sticker cutGem = new(
        (Mirrored(0, new(0, -40), new(44, 8), new(27, 30), new(0, 30)), "#0E6FA6"),
        (Mirrored(0, new(0, -36), new(39, 7), new(0, 7)), "#1FA4DE"),
        (Polygon(new(0, -36), new(-17, 7), new(17, 7)), "#55D2FF"),
        (Polygon(new(0, -36), new(-39, 7), new(-17, 7)), "#2BB6EE"),
        (Polygon(new(-40, 9), new(-17, 9), new(-26, 27)), "#7FE0FF"),
        (Polygon(new(-15, 9), new(15, 9), new(0, 27)), "#D2F6FF"),
        (Polygon(new(-15, 11), new(-3, 27), new(-23, 27)), "#A6ECFF"),
        (Polygon(new(15, 11), new(3, 27), new(23, 27)), "#8FE4FF"),
        (Polygon(new(40, 9), new(17, 9), new(26, 27)), "#3CC0F2"));

    /// <summary>What battles earn: a slim crystal with two small ones.</summary>
    static readonly Sticker crystal = new(
        (Polygon(new(-30, -34), new(-12, -30), new(-14, 2), new(-30, 12), new(-40, -4)), "#1E8A5C"),
        (Polygon(new(-30, -34), new(-22, -30), new(-24, 2), new(-30, 12), new(-40, -4)), "#3CC98A"),
        (Polygon(new(14, -32), new(32, -34), new(40, -10), new(30, 4), new(14, -6)), "#17774E"),
        (Polygon(new(24, -32), new(32, -34), new(40, -10), new(30, 4), new(24, -4)), "#2BB478"),
        (Polygon(new(-12, -40), new(14, -40), new(20, 22), new(2, 44), new(-18, 20)), "#1FA86E"),
        (Polygon(new(-12, -40), new(-2, -40), new(-2, 16), new(2, 44), new(-18, 20)), "#7DF0B8"),
        (Polygon(new(-2, -40), new(7, -40), new(9, 16), new(2, 44), new(-2, 16)), "#4CDB9A"),
        (Polygon(new(-14, 14), new(-6, 16), new(-1, 36)), "#D8FFEC"));

    /// <summary>Where the gems of each pack lie, from back to front, and how large they are.</summary>
    static readonly (string Name, (Vector2 Place, float Size)[] Gems)[] packs =
    [
        ("Gems_1", [(new(0, 2), 0.9f)]),
        ("Gems_2", [(new(0, 20), 0.56f), (new(-24, -14), 0.56f), (new(24, -14), 0.56f)]),
        ("Gems_3", [(new(0, 32), 0.42f), (new(-21, 10), 0.42f), (new(21, 10), 0.42f), (new(-32, -20), 0.42f), (new(32, -20), 0.42f), (new(0, -18), 0.46f)]),
    ];

    static readonly (string Color, string Stub, string Body)[] tickets =
        [("Blue", "#1C7FB4", "#12415F"), ("Purple", "#7A55CC", "#3A2B66"), ("Yellow", "#C98412", "#5F4212"), ("Red", "#C43F36", "#5E231F")];

    public static void Write(string packageFolder)
    {
        // Scaling comes before moving, so a place does not shrink with its gem: in Gems_2 the gem
        // at x = 24 reaches 24 + 44 * 0.56 = 48.6, inside the edge at 50. The fold lays later gems
        // over earlier ones.
        foreach (var (name, gems) in packs)
            Save($"ui/sprite/{name}", gems.Select(gem => cutGem.Changed(shape => shape.Scaled(gem.Size).Moved(gem.Place))).Aggregate((back, front) => front.Over(back)).Draw(GemPixels));
        Save("ui/sprite/PowerCrystal", crystal.Draw(GemPixels));
        foreach (var (color, stub, body) in tickets) Save($"zarnid_res/ZarnID_Ticket_{color}", Ticket(stub, body).Draw(TicketWidth, TicketHeight));

        void Save(string name, Texture2D picture)
        {
            var path = Path.Combine(packageFolder, name + ".png");
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllBytes(path, picture.EncodePng());
        }
    }

    /// <summary>A stub for the value on the left, torn off along a line of holes.</summary>
    static Sticker Ticket(string stub, string body)
    {
        const float tear = -22;
        // The stub is cut from this paper too, so it shares the notches at top and bottom.
        var paper = Box(new(-50, -8), new(50, 8), 1).Without(Circle(new(tear, 8), 1.6f)).Without(Circle(new(tear, -8), 1.6f));
        var holes = Enumerable.Range(0, 6).Select(i => Box(new(tear - 0.12f, -5.4f + 2 * i), new(tear + 0.12f, -4.4f + 2 * i))).Aggregate(Shapes.Or);
        // Left of the tear p.X - tear is negative, which counts as inside, so the stub covers x
        // from -50 to -22. The holes are painted on, not cut through, and must come last.
        return new Sticker((paper, body), (paper.And(p => p.X - tear), stub), (holes, "#FFFFFF90"));
    }
}
