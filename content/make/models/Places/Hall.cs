using static ModelMaker.Paint.Layers;
using static ModelMaker.Places.Site;

namespace ModelMaker.Places;

/// <summary>The hangar from inside: a steel hall with its gate open, windows on the sunny side, and floodlights on the fighter's place.</summary>
public static class Hall
{
    public const float HalfWidth = 19, Front = 28;

    const float Back = -32, Eaves = 12, Ridge = 15.5f, Trusses = 10.6f;
    const float HalfGate = 13, GateHeight = 9.2f;
    const float Sill = 6.4f, Lintel = 9, Gallery = 4.2f;
    const float Bay = 6;

    /// <summary>The windows end here. What lies further back is seen only when the camera orbits, and gets fewer texels.</summary>
    const float InSight = -2;

    static readonly Finish steel = Finish.Paint(0.10f, 0.125f, 0.16f), yellow = Finish.Paint(0.46f, 0.25f, 0.012f);
    static readonly Finish daylight = Finish.Light(0.95f, 0.97f, 1), accent = Finish.Light(0.012f, 0.30f, 0.75f);
    static readonly Vector3 cold = new(0.97f, 0.98f, 1), warm = new(1, 0.70f, 0.40f);

    public static Model Build()
    {
        var lighting = new Lighting(ToSun, Sun * 0.8f, Above: new(0.30f, 0.32f, 0.37f), Below: new(0.62f, 0.62f, 0.66f));
        var model = NewModel("Hangar_Hall", 9000, 2048, 2048, lighting);
        var floor = model.Root.Add(new Part("Floor"));
        floor.Add(Sheet("Floor", new(-HalfWidth, 0, Back), new(HalfWidth, 0, Front), Y, 0.8f));

        var hall = model.Root.Add(new Part("Hall"));
        AddWalls(hall);
        AddGate(hall, lighting);
        AddBackWall(hall, lighting);
        for (float z = Front - Bay; z > Back; z -= Bay) AddFrame(hall, z, lighting);
        AddGallery(hall, lighting);
        AddCrane(hall, z: 13.5f);
        Equipment.AddTo(model.Root.Add(new Part("Equipment")));

        for (int i = 0; i < 6; i++)
        {
            var lamp = new Vector3(0, Trusses - 0.8f, 5).Turned(0, i * 60);
            lighting.Lamps.Add(new(lamp, (-Y * 30 - lamp with { Y = 0 }).Unit(), cold * 34, Focus: 4));
        }

        model.Coats.Add(Paint());
        return model;
    }

    static Coat Paint()
    {
        Vector3 white = Rgb(0xe8ecee), orange = Rgb(0xf28a14), navy = Rgb(0x33465c);
        return new("Steel",
            [
                On("Floor", All(Rgb(0xa3a3a2))), On("Floor", Dirt(3.5f, 0.16f)),
                On("Wall Leaf Door", All(Rgb(0x8b96a2))), On("Wall Leaf Door", Between(-1, 2.3f, navy)), On("Wall Leaf Door", Between(2.4f, 2.7f, orange)),
                On("Wall", Ribs(X + Z, 0.42f, 0.13f)), On("Leaf Door", Ribs(Y, 0.92f, 0.08f)),
                On("Door", Sign(0, 5.5f, 4.4f, Markings.Roundel(navy, white, orange))),
                On("Leaf", Sign(-15.6f, 6.6f, 2.5f, Markings.Number("04", white))),
                On("Leaf", Sign(15.6f, 6.2f, 3.4f, Markings.Roundel(navy, white, orange))),
                On("Roof", All(Rgb(0x707d8b))), On("Roof", Ribs(X, 0.9f, 0.2f)),
                On("Steel Post", All(Rgb(0x5a6b7e))), On("Post", Warning(0, 1.7f)), On("Edge", Warning(0, Eaves)),
                On("Crane", All(Rgb(0xf0ac1c))), On("Office", All(Rgb(0xc5ccd1))), On("Office", Between(-1, 0.9f, navy)),
                .. Equipment.Paint,
                On("Wall Leaf Steel Post Crane Office", Dirt(2.5f, 0.14f)),
            ]);
    }

    static void AddWalls(Part hall)
    {
        foreach (var (from, to, sharpness) in new[] { (Back, InSight, 0.6f), (InSight, Front, 1) })
        {
            hall.Add(Sheet("Wall", new(HalfWidth, 0, from), new(HalfWidth, Eaves, to), -X, sharpness * 0.6f));
            hall.Add(Sheet("Wall", new(-HalfWidth, 0, from), new(-HalfWidth, Sill, to), X, sharpness));
            hall.Add(Sheet("Wall", new(-HalfWidth, from == Back ? Sill : Lintel, from), new(-HalfWidth, Eaves, to), X, sharpness));
            foreach (float x in (float[])[-HalfWidth, HalfWidth])
                hall.Add(new Surface("Roof", (u, v) => new(x * u, Maths.Mix(Ridge, Eaves, u), Maths.Mix(from, to, v))) { SeenFrom = -Y, Sharpness = sharpness * 0.35f });
        }

        for (float z = InSight; z <= Front; z += Bay / 4) hall.Add(Bar(steel, 0.13f, new(-HalfWidth, Sill, z), new(-HalfWidth, Lintel, z)));
        foreach (float y in (float[])[Sill, (Sill + Lintel) / 2, Lintel]) hall.Add(Bar(steel, 0.13f, new(-HalfWidth, y, InSight), new(-HalfWidth, y, Front)));
    }

    /// <summary>The front wall, with the gate's leaves pushed to both sides, and the daylight that comes in between them.</summary>
    static void AddGate(Part hall, Lighting lighting)
    {
        hall.Add(Sheet("Wall", new(-HalfWidth, GateHeight, Front), new(HalfWidth, Ridge, Front), -Z, 0.8f));
        hall.Add(Block("Steel", new(-HalfWidth, GateHeight, Front - 0.9f), new(HalfWidth, GateHeight + 0.7f, Front - 0.05f)));
        hall.Add(Bar(accent, 0.07f, new(-HalfGate, GateHeight + 0.12f, Front - 0.95f), new(HalfGate, GateHeight + 0.12f, Front - 0.95f)));
        foreach (int side in (int[])[-1, 1])
        {
            hall.Add(Sheet("Leaf", new(side * HalfGate, 0, Front - 0.5f), new(side * HalfWidth, GateHeight, Front - 0.5f), -Z, 1.6f));
            hall.Add(Block("Edge", new(side * HalfGate, 0, Front - 0.7f), new(side * (HalfGate + 0.4f), GateHeight, Front)));
            lighting.Lamps.Add(new(new(side * 15.7f, GateHeight - 0.3f, Front - 2.6f), new Vector3(0, -1, 0.7f).Unit(), warm * 14, Focus: 2));
        }

        for (int i = 0; i < 16; i++)
            lighting.Lamps.Add(new(new(HalfGate * ((i + 0.5f) / 8 - 1), i % 2 == 0 ? 3 : 7, Front + 1), -Z, new Vector3(5.5f, 6, 7), Size: 3));
    }

    /// <summary>A closed gate with the squadron's emblem, under a row of floodlights.</summary>
    static void AddBackWall(Part hall, Lighting lighting)
    {
        const float halfDoor = 8, doorHeight = 8.4f;
        hall.Add(Sheet("Wall", new(-HalfWidth, 0, Back), new(HalfWidth, Ridge, Back), Z, 0.5f));
        hall.Add(Sheet("Door", new(-halfDoor, 0, Back + 0.3f), new(halfDoor, doorHeight, Back + 0.3f), Z, 1.2f));
        hall.Add(Block("Steel", new(-halfDoor - 0.4f, doorHeight, Back), new(halfDoor + 0.4f, doorHeight + 0.6f, Back + 0.7f)));
        hall.Add(Bar(accent, 0.07f, new(-halfDoor, doorHeight + 0.12f, Back + 0.75f), new(halfDoor, doorHeight + 0.12f, Back + 0.75f)));
        foreach (int side in (int[])[-1, 1]) hall.Add(Block("Edge", new(side * halfDoor, 0, Back), new(side * (halfDoor + 0.4f), doorHeight, Back + 0.6f)));
        foreach (float x in (float[])[-14, -4, 4, 14]) lighting.Lamps.Add(new(new(x, GateHeight, Back + 4), new Vector3(0, -1, -0.8f).Unit(), warm * 22, Focus: 2));
    }

    /// <summary>Two posts with the truss between them, and their lamps.</summary>
    static void AddFrame(Part hall, float z, Lighting lighting)
    {
        const int fields = 6;
        foreach (int side in (int[])[-1, 1])
        {
            Vector3 Low(float field) => new(side * HalfWidth * field / fields, Trusses, z);
            Vector3 High(float field) => Low(field) with { Y = Maths.Mix(Ridge, Eaves, field / fields) - 0.2f };

            hall.Add(Block("Post", new(side * (HalfWidth - 0.7f), 0, z - 0.25f), new(side * HalfWidth, Eaves, z + 0.25f)));
            hall.Add(Bar(accent, 0.08f, new(side * (HalfWidth - 0.74f), Gallery + 1.4f, z - 0.26f), new(side * (HalfWidth - 0.74f), Trusses - 1.6f, z - 0.26f)));
            hall.Add(Bar(steel, 0.26f, Low(0), Low(fields)), Bar(steel, 0.26f, High(0), High(fields)));
            for (int i = 0; i < fields; i++) hall.Add(Bar(steel, 0.14f, Low(i), High(i + 0.5f)), Bar(steel, 0.14f, High(i + 0.5f), Low(i + 1)));

            foreach (var hook in (Vector3[])[Low(1.2f), Low(3.6f)])
            {
                hall.Add(Bar(daylight, 0.13f, hook - new Vector3(1.1f, 0.3f, 0), hook + new Vector3(1.1f, -0.3f, 0)));
                lighting.Lamps.Add(new(hook - Y * 0.6f, -Y, cold * 7, Size: 2));
            }
        }
    }

    /// <summary>A walkway below the windows, and the crew's rooms below that.</summary>
    static void AddGallery(Part hall, Lighting lighting)
    {
        const float wall = -HalfWidth, rim = wall + 2.4f, end = Front - 3;
        hall.Add(Block("Steel", new(wall, Gallery - 0.35f, Back), new(rim, Gallery, end)));
        foreach (float y in (float[])[Gallery + 0.55f, Gallery + 1.1f])
            hall.Add(Bar(yellow, 0.07f, new(rim, y, Back), new(rim, y, end)), Bar(yellow, 0.07f, new(rim, y, end), new(wall, y, end)));
        for (float z = Back; z <= end; z += 1.5f) hall.Add(Bar(yellow, 0.06f, new(rim, Gallery, z), new(rim, Gallery + 1.1f, z)));

        hall.Add(Block("Office", new(wall, 0, 16.4f), new(rim - 0.5f, Gallery - 0.35f, 21.6f)));
        for (float z = 16.9f; z < 21; z += 1.5f)
            hall.Add(Sheet("Window", new(rim - 0.48f, 1.4f, z), new(rim - 0.48f, 2.8f, z + 1.25f), X, finish: Finish.Light(0.26f, 0.14f, 0.05f)));
        lighting.Lamps.Add(new(new(rim - 0.2f, 2.1f, 19), X, warm * 7));

        for (float z = Back + Bay / 2; z < 16; z += Bay)
        {
            hall.Add(Bar(Finish.Light(1, 0.72f, 0.42f), 0.09f, new(wall + 1.3f, Gallery - 0.42f, z - 1), new(wall + 1.3f, Gallery - 0.42f, z + 1)));
            lighting.Lamps.Add(new(new(wall + 1.3f, Gallery - 0.6f, z), -Y, warm * 20));
        }
    }

    /// <summary>A bridge crane, with its hook out of the way.</summary>
    static void AddCrane(Part hall, float z)
    {
        const float top = Trusses - 0.6f, cab = -10.5f;
        foreach (int side in (int[])[-1, 1]) hall.Add(Bar(steel, 0.4f, new(side * (HalfWidth - 1), top - 0.7f, Back), new(side * (HalfWidth - 1), top - 0.7f, Front)));
        hall.Add(Block("Crane", new(0.9f - HalfWidth, top - 0.7f, z), new(HalfWidth - 0.9f, top, z + 0.5f)));
        hall.Add(Block("Steel", new(cab - 0.7f, top - 1.2f, z - 0.25f), new(cab + 0.7f, top - 0.55f, z + 0.75f)));
        foreach (float x in (float[])[cab - 0.15f, cab + 0.15f]) hall.Add(Bar(Finish.Trim, 0.04f, new(x, top - 1.2f, z), new(x, top - 2.5f, z)));
        hall.Add(Shapes.Box("Crane", null, new(cab, top - 2.7f, z), new(0.5f, 0.55f, 0.3f), 0.1f));
    }
}
