using static ModelMaker.Paint.Layers;

namespace ModelMaker.Places;

/// <summary>The harbour of the island's town: quays, cranes, ships behind breakwaters, a lighthouse and a tall tower. The coast runs along x, the open sea lies ahead.</summary>
/// <remarks>Its bodies for collisions are in the templates map_prefab_Harbour, HarbourCrane and HarbourDam, which have to follow changes here.</remarks>
public static class Harbour
{
    const float Quay = 5; // metres above the sea
    const float ContainerLength = 12.2f, ContainerWidth = 2.6f, ContainerHeight = 2.6f;

    static readonly Vector3 x = Vector3.UnitX, y = Vector3.UnitY, z = Vector3.UnitZ;

    static readonly Finish
        rock = Finish.Paint(0.030f, 0.028f, 0.025f), craneBlue = Finish.Paint(0.012f, 0.050f, 0.15f), craneRed = Finish.Paint(0.23f, 0.035f, 0.014f),
        white = Finish.Paint(0.27f, 0.27f, 0.265f), hullBlack = Finish.Paint(0.012f, 0.015f, 0.02f), hullGreen = Finish.Paint(0.012f, 0.055f, 0.042f),
        glass = Finish.Paint(0.012f, 0.026f, 0.042f) with { Shine = 0.5f }, roof = Finish.Paint(0.13f, 0.038f, 0.02f);

    static readonly Finish[] containers =
    [
        Finish.Paint(0.19f, 0.030f, 0.014f), Finish.Paint(0.012f, 0.058f, 0.15f), Finish.Paint(0.018f, 0.090f, 0.055f),
        Finish.Paint(0.24f, 0.11f, 0.014f), Finish.Paint(0.17f, 0.17f, 0.165f), Finish.Paint(0.080f, 0.030f, 0.021f),
    ];

    public static Model Build()
    {
        var model = new Model("Harbour")
        {
            Triangles = 9000,
            TextureWidth = 1024,
            TextureHeight = 1024,
            LongestFacet = 2000,
            ShadeReach = 16,
            Weathering = new(PanelSize: 12, Grime: 0.7f, Streaks: 0.10f, Seams: 0.6f),
        };
        var random = new Random(7);
        AddQuays(model.Root.Add(new Part("Quays")));
        AddCargo(model.Root.Add(new Part("Cargo")), random);
        var cranes = model.Root.Add(new Part("Cranes"));
        foreach (var along in (float[])[95, 165, 235]) AddCrane(cranes, new(-272, Quay, along), craneBlue);
        foreach (var along in (float[])[110, 200]) AddCrane(cranes, new(-82, Quay, along), craneRed);
        var ships = model.Root.Add(new Part("Ships"));
        AddFreighter(ships, new(-318, 0, 160), 196, 30, hullBlack, random);
        AddFreighter(ships, new(-126, 0, 165), 150, 24, hullGreen, random);
        AddLiner(ships, new(112, 0, 66));
        AddBoats(ships, random);
        AddLighthouse(model.Root.Add(new Part("Lighthouse")), new(48, Quay, 436));
        AddTower(model.Root.Add(new Part("Tower")), new(-395, Quay, -38));

        Vector3 concrete = Rgb(0x85827a), edge = Rgb(0xa5822c);
        model.Coats.Add(new("Concrete", [All(concrete), Site.Dirt(60, 0.16f), (in Spot spot, Vector3 colour) => spot.Position.Y < Quay - 1.5f ? colour * 0.45f : spot.Normal.Y < 0.5f ? Vector3.Lerp(colour, edge, 0.6f) : colour]));
        return model;
    }

    static void AddQuays(Part part)
    {
        void Pier(float left, float right, float rear, float front) => part.Add(Site.Block("Pier", new(left, -12, rear), new(right, Quay, front)));
        Pier(-430, -60, -78, 52);
        Pier(-60, 205, -12, 50);
        Pier(-300, -244, 52, 290);
        Pier(-110, -54, 52, 270);

        Breakwater(part, new(205, 0, 20), new(262, 0, 130), new(250, 0, 270), new(170, 0, 375), new(48, 0, 436));
        Breakwater(part, new(-430, 0, 0), new(-486, 0, 140), new(-470, 0, 300), new(-370, 0, 410), new(-210, 0, 455));
        part.Add(Site.Drum("Head", white, new(-210, Quay - 2, 455), 3, 11));
        part.Add(Shapes.Ball("Lamp", Finish.Light(0.1f, 1, 0.3f), new(-210, Quay + 11.5f, 455), new(1.6f)));

        foreach (var (along, length) in ((float, float)[])[(-20, 64), (52, 56)])
            Shed(part, new(along, Quay, 14), length, 24, 9);
        foreach (var (along, back) in ((float, float)[])[(-348, -50), (-318, -50), (-288, -50), (-333, -22), (-303, -22)])
            part.Add(Shapes.Lathe("Tank", white, new(along, Quay, back), y, [(0, 12), (13, 12), (15, 0)], facets: 14));
    }

    /// <summary>A dam of rock that bends through points on the water.</summary>
    static void Breakwater(Part part, params Vector3[] way)
    {
        const int Bends = 4; // between two points
        Vector3 Point(int i) => way[Math.Clamp(i, 0, way.Length - 1)];
        Vector3 Along(float place)
        {
            var i = (int)place;
            var t = place - i;
            var before = Point(i - 1);
            var from = Point(i);
            var to = Point(i + 1);
            var after = Point(i + 2);
            return 0.5f * (2 * from + (to - before) * t + (2 * before - 5 * from + 4 * to - after) * t * t + (3 * from - before - 3 * to + after) * t * t * t);
        }

        var curve = Enumerable.Range(0, (way.Length - 1) * Bends + 1).Select(i => Along(i / (float)Bends)).ToArray();
        var rings = curve.Select((point, i) =>
        {
            var along = (curve[Math.Min(i + 1, curve.Length - 1)] - curve[Math.Max(i - 1, 0)]).Unit();
            var side = Vector3.Cross(y, along);
            Vector3 At(float aside, float height) => point + side * aside + y * height;
            return new[] { At(6, Quay), At(19, -8), At(-19, -8), At(-6, Quay) };
        });
        part.Add(Shapes.Loft("Dam", rock, [.. rings]));
    }

    static void Shed(Part part, Vector3 foot, float length, float width, float height)
    {
        part.Add(Shapes.Box("Shed", Finish.Paint(0.14f, 0.135f, 0.12f), foot + y * height / 2, new(length, height, width)));
        Vector3[] Gable(float at) => [foot + new Vector3(at, height + 5, 0), foot + new Vector3(at, height, width / 2 + 1), foot + new Vector3(at, height, -width / 2 - 1)];
        part.Add(Shapes.Loft("Roof", roof, Gable(-length / 2 - 1), Gable(length / 2 + 1)));
    }

    static void AddCargo(Part part, Random random)
    {
        for (var row = 0; row < 4; row++)
            for (var column = 0; column < 9; column++)
                AddStack(part, new(-232 + column * 14, Quay, -60 + row * 22), 5, random);
        for (var row = 0; row < 8; row++)
            foreach (var side in (float[])[-251, -61])
                AddStack(part, new(side, Quay, 70 + row * 25), 2, random, turned: true);
    }

    /// <summary>Containers of one length side by side, each pile as high as chance wants.</summary>
    static void AddStack(Part part, Vector3 foot, int piles, Random random, bool turned = false, int highest = 4)
    {
        for (var i = 0; i < piles; i++)
        {
            var height = ContainerHeight * random.Next(0, highest + 1);
            if (height == 0) continue;
            var aside = (i - (piles - 1) / 2f) * (ContainerWidth + 0.4f);
            var size = turned ? new Vector3(ContainerWidth, height, ContainerLength) : new(ContainerLength, height, ContainerWidth);
            part.Add(Shapes.Box("Container", containers[random.Next(containers.Length)], foot + (turned ? x : z) * aside + y * height / 2, size));
        }
    }

    /// <summary>A gantry whose boom reaches out over the ship to the left.</summary>
    static void AddCrane(Part part, Vector3 foot, Finish paint)
    {
        Vector3 At(float aside, float height, float along) => foot + new Vector3(aside, height, along);
        foreach (var along in (float[])[-9, 9])
        {
            part.Add(Site.Bar(paint, 2.2f, At(-15, 0, along), At(-15, 46, along)), Site.Bar(paint, 2.2f, At(13, 0, along), At(13, 46, along)));
            part.Add(Site.Bar(paint, 1.8f, At(-15, 16, along), At(13, 16, along)), Site.Bar(paint, 1.6f, At(13, 18, along), At(-15, 45, along)));
            part.Add(Site.Bar(paint, 2.4f, At(-62, 46, along * 0.4f), At(30, 46, along * 0.4f)));
            part.Add(Site.Bar(paint, 1.6f, At(-15, 46, along), At(-12, 70, 0)), Site.Bar(paint, 1.0f, At(-12, 70, 0), At(-50, 47, along * 0.4f)));
            part.Add(Site.Bar(paint, 1.0f, At(-12, 70, 0), At(28, 47, along * 0.4f)));
        }

        part.Add(Shapes.Box("Cabin", white, At(14, 50, 0), new(14, 6, 9)));
    }

    /// <summary>A hull whose bow points out to sea.</summary>
    static void AddHull(Part part, Finish paint, Vector3 middle, float length, float width, float deck)
    {
        Vector3[] Level(float height, float share)
        {
            var (half, side) = (length / 2 * (0.93f + 0.07f * share), width / 2 * (0.9f + 0.1f * share));
            Vector3 At(float aside, float along) => middle + new Vector3(aside * side, height, along * half);
            return [At(0, 1), At(0.55f, 0.88f), At(1, 0.66f), At(1, -0.94f), At(0.8f, -1), At(-0.8f, -1), At(-1, -0.94f), At(-1, 0.66f), At(-0.55f, 0.88f), At(0, 1)];
        }

        part.Add(Shapes.Loft("Keel", Finish.Paint(0.11f, 0.02f, 0.012f), Level(-4, 0), Level(1.2f, 0.4f)));
        part.Add(Shapes.Loft("Hull", paint, Level(1.2f, 0.4f), Level(deck, 1)));
    }

    static void AddFreighter(Part part, Vector3 middle, float length, float width, Finish paint, Random random)
    {
        const float Deck = 11;
        AddHull(part, paint, middle, length, width, Deck);
        var bridge = middle + new Vector3(0, Deck, -length * 0.39f);
        part.Add(Shapes.Box("House", white, bridge + y * 11, new(width * 0.86f, 22, 13)));
        part.Add(Shapes.Box("Bridge", white, bridge + y * 24, new(width, 4, 9)));
        part.Add(Shapes.Box("Windows", glass, bridge + new Vector3(0, 24.4f, 0.4f), new(width * 0.95f, 1.6f, 9)));
        part.Add(Shapes.Box("Funnel", craneRed, bridge + new Vector3(0, 23, -9.5f), new(7, 12, 6)));
        for (var place = -length * 0.30f; place < length * 0.36f; place += ContainerLength + 1.5f)
            AddStack(part, middle + new Vector3(0, Deck, place), (int)((width - 4) / (ContainerWidth + 0.4f)), random, turned: true, highest: 5);
    }

    /// <summary>A white passenger ship along the town's quay.</summary>
    static void AddLiner(Part part, Vector3 middle)
    {
        var ship = new Part("Liner");
        AddHull(ship, white, default, 150, 24, 9);
        for (var deck = 0; deck < 4; deck++)
        {
            var (length, low) = (116f - deck * 13, 9 + deck * 4.2f);
            ship.Add(Shapes.Box("Deck", white, new(0, low + 2.1f, -8 - deck * 2), new(21 - deck * 1.5f, 4.2f, length)));
            ship.Add(Shapes.Box("Windows", glass, new(0, low + 2.2f, -8 - deck * 2), new(21.3f - deck * 1.5f, 1.5f, length - 5)));
        }

        ship.Add(Shapes.Box("Funnel", craneBlue, new(0, 31, -32), new(7, 11, 13)));
        Turn(ship, part, point => middle + new Vector3(point.Z, point.Y, -point.X));
    }

    static void AddBoats(Part part, Random random)
    {
        foreach (var jetty in (float[])[30, 90, 150])
            for (var place = 0; place < 5; place++)
            {
                var middle = new Vector3(jetty + 20 * random.NextSingle(), 0, 110 + place * 26 + 8 * random.NextSingle());
                AddHull(part, random.Next(3) == 0 ? craneBlue : white, middle, 15, 4.6f, 1.9f);
                part.Add(Shapes.Box("Cabin", white, middle + new Vector3(0, 3, -1), new(2.8f, 2.6f, 5)));
                if (place % 2 == 0) part.Add(Site.Bar(white, 0.25f, middle + y * 2, middle + y * 19));
            }
    }

    static void AddLighthouse(Part part, Vector3 foot)
    {
        const int Bands = 6;
        const float Band = 7.5f;
        float Radius(int band) => 5.4f - band * 0.34f;
        part.Add(Shapes.Lathe("Base", Finish.Grey, foot - y * 4, y, [(0, 15), (5, 14), (5.1f, 0)], facets: 16));
        for (var band = 0; band < Bands; band++)
            part.Add(Shapes.Lathe("Shaft", band % 2 == 0 ? craneRed : white, foot + y * band * Band, y, [(0, 0), (0, Radius(band)), (Band, Radius(band + 1)), (Band, 0)], facets: 14));
        var top = foot + y * Bands * Band;
        part.Add(Shapes.Lathe("Gallery", Finish.Dark, top, y, [(0, 0), (0, 5.4f), (1.2f, 5.4f), (1.2f, 0)], facets: 14));
        part.Add(Shapes.Lathe("Lantern", Finish.Light(1, 0.86f, 0.5f), top + y * 1.2f, y, [(0, 0), (0, 2.4f), (4, 2.4f), (4, 0)], facets: 10));
        part.Add(Shapes.Lathe("Cap", craneRed, top + y * 5.2f, y, [(0, 0), (0, 3.4f), (3, 0)], facets: 10));
    }

    /// <summary>A slender tower with a round restaurant, 190 m high.</summary>
    static void AddTower(Part part, Vector3 foot)
    {
        part.Add(Shapes.Lathe("Foot", white, foot, y, [(0, 0), (0, 24), (5, 22), (9, 11), (9.1f, 0)], facets: 16));
        part.Add(Shapes.Lathe("Shaft", white, foot, y, [(0, 0), (8, 9), (40, 5.6f), (118, 4.2f), (118.1f, 0)], facets: 12));
        part.Add(Shapes.Lathe("Bowl", white, foot, y, [(112, 0), (112, 5), (121, 17), (124, 18.5f), (124.1f, 0)], facets: 20));
        part.Add(Shapes.Lathe("Windows", glass, foot, y, [(124, 0), (124, 17.4f), (129, 17.8f), (129.1f, 0)], facets: 20));
        part.Add(Shapes.Lathe("Top", craneRed, foot, y, [(129, 0), (129, 18.8f), (131, 18.4f), (136, 7), (136.1f, 0)], facets: 20));
        for (var band = 0; band < 5; band++)
            part.Add(Shapes.Lathe("Mast", band % 2 == 0 ? white : craneRed, foot, y, [(135 + band * 11, 0), (135 + band * 11, 2.4f - band * 0.4f), (146 + band * 11, 2 - band * 0.4f), (146 + band * 11, 0)], facets: 8));
        part.Add(Shapes.Ball("Beacon", Finish.Light(1, 0.12f, 0.08f), foot + y * 191, new(1.3f)));
    }

    /// <summary>Copies the pieces of a part into another one, at another place.</summary>
    static void Turn(Part from, Part to, Func<Vector3, Vector3> place)
    {
        foreach (var patch in from.Patches)
        {
            var old = patch.Surface;
            to.Add(new Surface(old.Name, (u, v) => place(old.At(u, v))) { Finish = old.Finish, EdgesU = old.EdgesU, EdgesV = old.EdgesV, CutsU = old.CutsU, CutsV = old.CutsV, KnownSide = old.KnownSide, SeenFrom = old.SeenFrom is { } way ? place(way) - place(default) : null });
        }
    }
}
