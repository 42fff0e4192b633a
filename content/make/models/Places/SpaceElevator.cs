using static ModelMaker.Paint.Layers;

namespace ModelMaker.Places;

/// <summary>The space elevator: a foot on an island, a station above the clouds' shadows, and a tether that rises out of sight.</summary>
/// <remarks>The tether turns about its lower end, and the cabins move along y, up to the upper station.</remarks>
public static class SpaceElevator
{
    const float LowerStation = 430, UpperStation = 2600, Top = 9000;
    const float TrackRadius = 44, CabinRadius = 68, CabinHeight = LowerStation + 155;

    static readonly Finish orange = Finish.Paint(0.42f, 0.11f, 0.012f);
    static readonly float[] tracks = [90, 210, 330];
    static readonly Vector3 y = Vector3.UnitY;

    public static Model Build()
    {
        var model = new Model("SpaceElevator") { Triangles = 5200, TextureWidth = 1024, TextureHeight = 1024, LongestFacet = 2000, ShadeReach = 60 };
        AddFoot(model.Root.Add(new Part("Foot")));
        AddTether(model.Root.Add(new Part("Tether", y * (LowerStation + 30))));
        for (int i = 0; i < tracks.Length; i++)
            AddCabin(model.Root.Add(new Part($"Cabin{i}", new Vector3(0, CabinHeight, CabinRadius).Turned(0, tracks[i]), Quaternion.CreateFromAxisAngle(y, tracks[i] * Maths.Pi / 180))), tracks[i]);

        Vector3 white = Rgb(0xdfe3e6), grey = Rgb(0x8b959e), orange = Rgb(0xe8801a), glass = Rgb(0x1c2a38);
        Vector3 Storeys(in Spot spot, Vector3 colour) => MathF.Abs(spot.Normal.Y) < 0.8f && MathF.Abs(spot.Position.Y / 7 % 1 - 0.5f) < 0.27f ? glass : colour;
        Vector3 Charred(in Spot spot, Vector3 colour) => colour * (0.10f + 0.16f * MathF.Max(Noise.Rough(spot.Position.X / 30, spot.Position.Y / 45 + spot.Position.Z / 30, 11), 0));
        Layer[] paint =
        [
            All(white), On("Station Hall", Storeys), On("Shaft", Site.Ribs(y, 24, 0.10f)), On("Rib", All(grey)),
            On("Cabin", All(orange)), On("Cabin", Between(CabinHeight - 8, CabinHeight + 14, glass)), Site.Dirt(50, 0.12f),
        ];
        model.Coats.Add(new("White", paint));
        model.Coats.Add(new("Wreck", [.. paint, Charred]));
        return model;
    }

    static void AddFoot(Part part)
    {
        part.Add(Shapes.Lathe("Hall", null, Vector3.Zero, y, [(0, 0), (0, 158), (16, 156), (18, 132), (44, 124), (46, 96), (84, 82), (86, 60), (120, 50), (120.1f, 0)], facets: 36));
        part.Add(Shapes.Lathe("Shaft", null, Vector3.Zero, y, [(110, 0), (110, 46), (230, 32), (400, 27), (LowerStation + 30, 27), (LowerStation + 31, 0)], facets: 24));
        AddStation(part, LowerStation, 124);
        for (int i = 0; i < 6; i++)
        {
            Vector3 At(float radius, float height) => new Vector3(0, height, radius).Turned(0, 60 * i + 30);
            part.Add(Shapes.Tube("Rib", null, 8, At(176, -4), At(132, 70), At(92, 170), At(68, 290), At(82, LowerStation + 4)));
            part.Add(Shapes.Ball("Lamp", Finish.Light(1, 0.25f, 0.1f), At(130, LowerStation + 22), new(3)));
        }
    }

    static void AddTether(Part part)
    {
        part.Add(Shapes.Lathe("Column", null, Vector3.Zero, y, [(LowerStation + 20, 0f), .. Enumerable.Range(0, 15).Select(i => (LowerStation + 20 + i * 610f, 24f - i)), (Top + 1, 0)], facets: 12, sharpness: 0.04f));
        foreach (float angle in tracks)
            part.Add(Shapes.Tube("Track", Finish.Grey, 4.5f, new Vector3(0, LowerStation + 30, TrackRadius).Turned(0, angle), new Vector3(0, UpperStation, TrackRadius).Turned(0, angle)));
        for (float height = LowerStation + 300; height < Top; height += height < UpperStation ? 310 : 800)
            part.Add(Shapes.Lathe("Collar", height < UpperStation ? Finish.Grey : orange, y * height, y, [(-9, 16), (-9, 50), (9, 50), (9, 16)], facets: 12));
        AddStation(part, UpperStation, 96);
        AddStation(part, 5600, 60);
    }

    /// <summary>A disc with rows of windows.</summary>
    static void AddStation(Part part, float height, float radius) => part.Add(Shapes.Lathe("Station", null, y * height, y,
        [(-26, 24), (-10, radius * 0.86f), (0, radius), (16, radius * 1.04f), (30, radius * 0.96f), (34, radius * 0.62f), (52, radius * 0.5f), (54, 24)], facets: 30));

    /// <summary>Engines hang 57 m below its middle, 17 m to both sides.</summary>
    static void AddCabin(Part part, float angle)
    {
        Vector3 At(float x, float height, float z = 0) => new Vector3(x, CabinHeight + height, CabinRadius + z).Turned(0, angle);
        part.Add(Shapes.Lathe("Cabin", null, At(0, 0), y, [(-44, 0), (-44, 15), (-34, 21), (26, 21), (44, 14), (54, 0)], facets: 16));
        foreach (float x in (float[])[-17, 17])
        {
            part.Add(Shapes.Lathe("Engine", Finish.Grey, At(x, -57), y, [(0, 6.5f), (18, 7.5f), (34, 6), (40, 0)], facets: 10));
            part.Add(Shapes.Lathe("Nozzle", Finish.Soot, At(x, -57), y, [(0, 6.4f), (5, 0)], isInside: true, facets: 10));
        }

        part.Add(Shapes.Box("Guide", Finish.DarkSteel, At(0, 0, -19), new(10, 60, 10)));
    }
}
