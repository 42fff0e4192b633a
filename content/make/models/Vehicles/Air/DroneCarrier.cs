using static ModelMaker.Paint.Layers;
using static ModelMaker.Paint.Markings;

namespace ModelMaker.Vehicles;

/// <summary>
/// The flying mother ship, 480 m long. Its parts are targets of their own: "Core", "Engine0" to "Engine5" with three flame
/// mounts each, "Cannon…", "Missile…", "Laser…" and "RailGun"; drones leave at "DroneExit…".
/// </summary>
public static class DroneCarrier
{
    static readonly Finish blue = Finish.Light(0.06f, 0.55f, 0.95f), redLight = Finish.Light(1.0f, 0.14f, 0.06f), warm = Finish.Light(0.85f, 0.55f, 0.22f),
        bay = new(new Vector3(0.55f, 0.21f, 0.05f), Glow: 0.35f);

    internal static readonly Slice[] HullSlices =
    [
        //   z     width  top  bottom waist upper lower
        new(-190f, 92f, 26f, -16f, 2f, 1.5f, 1.4f),
        new(-130f, 138f, 36f, -22f, 2f, 1.1f, 1.2f),
        new(-50f, 150f, 42f, -28f, 2f, 1.0f, 1.1f),
        new(40f, 112f, 40f, -26f, 2f, 1.1f, 1.1f),
        new(130f, 60f, 30f, -20f, 2f, 1.3f, 1.2f),
        new(205f, 24f, 17f, -10f, 2f, 1.4f, 1.3f),
        new(250f, 0f, 2f, 2f, 2f, 1.4f, 1.3f),
    ];

    internal static readonly Slice[] PodSlices =
    [
        new(-185, 15, 18, -10, 4, 4, 4, X: 118),
        new(-110, 22, 26, -18, 4, 5, 5, X: 128),
        new(30, 23, 27, -19, 4, 5, 5, X: 124),
        new(104, 18, 20, -12, 4, 6, 6, X: 112),
    ];

    public static Model Build()
    {
        var model = new Model("DroneCarrier")
        {
            Triangles = 13000,
            TextureWidth = 2048,
            TextureHeight = 2048,
            ShadeReach = 46,
            LongestFacet = 55,
            Weathering = new(PanelSize: 9, Grime: 0.42f, Streaks: 0.16f, Seams: 0.45f),
        };
        var ship = model.Root.Add(new Part("Ship"));
        var hull = new Hull("Hull", HullSlices) { HasChine = true, HasEnds = true };
        hull.AddTo(ship);
        float Top(float x, float z) => hull.At(z, hull.AngleAt(z, MathF.Abs(x))).Y;

        AddDeck(ship, Top);
        AddTower(ship);
        AddBelly(ship, hull);
        AddPods(ship, model);
        for (int i = 0; i < 6; i++) AddEngine(model, i);

        var core = model.Root.Add(new Part("Core", new(0, -40, -30)));
        core.Add(Shapes.Ball("Heart", blue, new(0, -40, -30), new(13)));
        for (int i = 0; i < 6; i++)
        {
            var arm = (Vector3.UnitZ * 21).Turned(0, 60 * i);
            Vector3 P(float share, float y) => new(arm.X * share, y, arm.Z * share - 30);
            core.Add(Shapes.Tube("Cage", null, 2.0f, P(0.9f, -22), P(1, -38), P(0.55f, -54), P(0, -58)));
        }

        (float x, float z)[] cannons = [(52, 70), (-52, 70), (92, -95), (-92, -95)], missiles = [(78, 8), (-78, 8), (62, -150), (-62, -150)];
        for (int i = 0; i < 4; i++)
        {
            Ship.AddCannon(model.Root, $"Cannon{i}", new(cannons[i].x, Top(cannons[i].x, cannons[i].z) - 0.6f, cannons[i].z), 4.2f, barrels: 2,
                facing: i < 2 ? 0 : 180);
            Ship.AddLauncher(model.Root, $"Missile{i}", new(missiles[i].x, Top(missiles[i].x, missiles[i].z) - 0.6f, missiles[i].z), 4.2f,
                facing: i < 2 ? 0 : 180);
        }
        for (int i = 0; i < 2; i++)
        {
            var place = new Vector3(i == 0 ? 30 : -30, Top(30, 128) - 0.5f, 128);
            var laser = new Turret(model.Root.Add(new Part($"Laser{i}", place)), place, place + Vector3.UnitY * 6, place + new Vector3(0, 6, 10));
            laser.Group.Add(Shapes.Lathe("Collar", null, place, Vector3.UnitY, [(-1, 8), (2, 7.4f), (3, 6), (3, 0)], facets: 12));
            laser.Barrel.Add(Shapes.Ball("Eye", Finish.DarkSteel, place + Vector3.UnitY * 6, new(5.2f)));
            laser.Barrel.Add(Shapes.Lathe("Lens", redLight, place + new Vector3(0, 6, 0), Vector3.UnitZ, [(4.2f, 2.6f), (6.2f, 2.2f), (6.2f, 0)]));
        }

        var trunnion = new Vector3(0, -26, 70);
        var gun = new Turret(model.Root.Add(new Part("RailGun", trunnion)), trunnion, trunnion, new Vector3(0, -30, 232));
        gun.Group.Add(Shapes.Lathe("Pivot", null, new(0, -14, 70), -Vector3.UnitY, [(0, 15), (8, 14), (14, 9), (20, 8), (20, 0)], facets: 14));
        gun.Barrel.Add(Shapes.Box("Breech", null, new(0, -30, 66), new(17, 13, 40), 2.5f));
        foreach (float x in new[] { -3.4f, 3.4f }) gun.Barrel.Add(Shapes.Box("Rail", null, new(x, -30, 158), new(3.4f, 7.5f, 148), 0.9f));
        gun.Barrel.Add(Shapes.Box("Charge", blue, new(0, -30, 156), new(2.4f, 2.6f, 138)));
        for (int i = 0; i < 5; i++) gun.Barrel.Add(Shapes.Box("Clamp", null, new(0, -30, 98 + i * 29), new(13, 10.5f, 5), 1.2f));

        Vector3 paint = Rgb(0x5f6a75), dark = Rgb(0x39414a), red = Rgb(0xa32b1c);
        model.Coats.Add(new("Iron", All(paint), On("Hull", Splinter(dark, 95)), On("Hull", Belly(Rgb(0x474d53), -0.1f, 0.1f)),
            On("Block Pipe Buttress Rib Keel", All(Rgb(0x48515a))), On("Spine", All(Rgb(0x515c67))), On("Runway", All(Rgb(0x2e3235))),
            On("Runway", Inside(new(0, 0, -40), new(0.9f, 99, 178), Rgb(0xd0a52a))),
                On("Runway", Inside(new(16.2f, 0, -40), new(17.4f, 99, 138), Rgb(0xc9cccd))),
            On("Pod Engine", Along(-9, 9, red)), On("Pod", Along(20, 26, Rgb(0xc9cccd))), On("Cage Rail Breech Clamp", All(dark)),
            OnTop("Hull", new(84, 0, -52), 46, Arrow(red, Rgb(0xc9cccd))), OnSides("Tower", new(0, 58, -72), 13, Number("09", Rgb(0xc9cccd)))));
        model.Coats.Add(Burnt);
        return model;
    }

    /// <summary>Soot and rust, with some of the old paint left.</summary>
    internal static Coat Burnt => new("Wreck", [All(Rgb(0x4d545a)), Patches(Rgb(0x5a3a26), 40, 0.4f, softness: 10), Patches(Rgb(0x131313), 70, 0.62f, softness: 22)]);

    // A runway down the middle, with machinery scattered on both sides.
    static void AddDeck(Part ship, Func<float, float, float> top)
    {
        static Vector3[] Ring(float y, float half, float rear, float front) =>
            [new(half * 0.35f, y, front), new(half, y, front - 46), new(half, y, rear), new(-half, y, rear), new(-half, y, front - 46),
                new(half * -0.35f, y, front)];
        ship.Add(Shapes.Loft("Spine", null, Ring(16, 34, -118, 216), Ring(32, 29, -116, 204), Ring(43, 23, -112, 190)));
        ship.Add(new Surface("Runway", (u, v) => new((v - 0.5f) * Maths.Mix(38, 14, Math.Max(0, u - 0.8f) / 0.2f), 44.3f,
            Maths.Mix(-44, 187, u)))
        { SeenFrom = Vector3.UnitY, CutsU = [0.8f] });
        ship.AddPair(Shapes.Box("Lights", warm, new(20.4f, 43.9f, 48), new(0.6f, 0.6f, 182)));

        for (int i = 0; i < 13; i++) // the spine's sides
        {
            float z = -100 + i * 22, half = Maths.Mix(33, 24, Math.Clamp((z - 120) / 60, 0, 1));
            ship.AddPair(Ship.House("Buttress", null, half, 3.2f, z - 3, z + 3, 14, 40, 2.2f, cut: 0));
            if (z < 140) ship.AddPair(Shapes.Box("Lights", i % 4 == 2 ? blue : warm, new(32.6f, 24, z + 11), new(0.8f, 0.9f, 11)));
        }

        var random = new Random(7);
        for (int i = 0; i < 60; i++)
        {
            float z = -168 + 300 * random.NextSingle(), reach = Maths.Mix(108, 40, Math.Clamp((z + 40) / 170, 0, 1)),
                x = 40 + (reach - 40) * random.NextSingle();
            Vector3 size = new(3 + 9 * random.NextSingle(), 1.5f + 4 * random.NextSingle() * random.NextSingle(), 5 + 18 * random.NextSingle());
            ship.AddPair(Ship.House("Block", null, x, size.X / 2, z - size.Z / 2, z + size.Z / 2, top(x + size.X / 2, z) - 2, top(x, z) + size.Y,
                0.6f, cut: 0));
        }
        foreach (float x in new[] { 37f, 41f })
            ship.AddPair(Shapes.Tube("Pipe", null, 1.2f,
                [.. Enumerable.Range(0, 7).Select(i => -150 + i * 38f).Select(z => new Vector3(x, top(x, z) + 0.8f, z))]));
    }

    // What pilots see who pass below: a keel, lift engines that glow, and rows of machinery.
    static void AddBelly(Part ship, Hull hull)
    {
        float Low(float x, float z) => 2 * hull.At(z, 1).Y * (1 - x / hull.At(z, 0.5f).X) * 0.5f + 1;
        ship.Add(Ship.House("Keel", null, 0, 11, 118, 196, -20, -4, -3, 4));
        ship.AddPair(Ship.House("Keel", null, 44, 5, -160, 20, -26, -4, -2, 3));
        foreach (float z in new[] { -140f, -95, -50, -5 })
        {
            var place = new Vector3(76, Low(76, z) - 1, z);
            ship.AddPair(Shapes.Lathe("Lift", Finish.DarkSteel, place + Vector3.UnitY * 9, -Vector3.UnitY, [(0, 15), (10, 14.5f), (13, 12.5f), (13, 10.5f)], facets: 14));
            ship.AddPair(Shapes.Lathe("LiftGlow", blue, place - Vector3.UnitY * 1, -Vector3.UnitY, [(1, 10.6f), (0, 6), (0.4f, 0)], seenFrom: -Vector3.UnitY, facets: 14));
        }

        var random = new Random(3);
        for (int i = 0; i < 26; i++)
        {
            float x = 16 + 40 * random.NextSingle(), z = -165 + 200 * random.NextSingle();
            Vector3 size = new(4 + 9 * random.NextSingle(), 5 + 3 * random.NextSingle(), 6 + 20 * random.NextSingle());
            ship.AddPair(Shapes.Box("Block", null, new(x, Low(x, z) - 0.5f, z), size, 0.8f));
        }
    }

    static void AddTower(Part ship)
    {
        ship.Add(Ship.House("Tower", null, 0, 24, -128, -44, 30, 52, 4, 8));
        ship.Add(Ship.House("Tower", null, 0, 16, -116, -56, 51, 66, 3, 6));
        ship.Add(Ship.House("Tower", null, 0, 26, -84, -62, 65, 74, 2, 7));
        ship.Add(Ship.House("Glass", Finish.Dark with { Shine = 0.6f }, 0, 24.6f, -83, -62.6f, 69, 71.6f, 0.2f, 7));
        ship.Add(Ship.House("Tower", null, 0, 9, -104, -76, 73, 84, 2, 3));
        ship.Add(Ship.House("Lights", warm, 0, 22.6f, -126.6f, -45.2f, 40, 40.9f, 0, 8));
        ship.Add(Ship.House("Lights", warm, 0, 21.5f, -125.6f, -46.2f, 46, 46.9f, 0, 8));
        ship.Add(Ship.House("Lights", warm, 0, 15.2f, -114.8f, -57.4f, 58, 58.9f, 0, 6));
        Ship.AddMast(ship, new(0, 83, -90), 34, 6);
        ship.AddPair(Shapes.Lathe("Dome", null, new(15, 65, -104), Vector3.UnitY, [(0, 4), (3, 6.2f), (7, 6), (10.5f, 3.4f), (11.4f, 0)]));
    }

    // Long pods on both flanks; drones start from their open ends and from the doors in their sides.
    static void AddPods(Part ship, Model model)
    {
        var pod = new Hull("Pod", PodSlices)
        { HasEnds = true, HasMouth = true, Rake = (-0.5f, 0), RakeLength = 30 };
        pod.AddTo(ship);
        Engine.AddMouth(ship, pod, 104, depth: 26, narrowing: 0.8f);
        ship.AddPair(Shapes.Box("Floor", warm, new(112, -9.2f, 96), new(22, 0.6f, 10)));
        ship.AddPair(Shapes.Cover("Door", Finish.Shadow, pod.Skin, new(0.32f, 0.40f, 0.58f, 0.57f), 1.4f));
        ship.AddPair(Shapes.Cover("DoorLight", warm, pod.Skin, new(0.32f, 0.575f, 0.58f, 0.585f), 1.4f));
        ship.AddPair(Shapes.Cover("DoorLight", warm, pod.Skin, new(0.32f, 0.385f, 0.58f, 0.395f), 1.4f));
        for (int i = 0; i < 7; i++) // bays, lit from behind
        {
            float from = 0.323f + i * 0.0365f;
            ship.AddPair(Shapes.Cover("Bay", i % 3 == 1 ? Finish.Trim : bay, pod.Skin, new(from + 0.004f, 0.415f, from + 0.0285f, 0.50f), 1.7f));
            ship.AddPair(Shapes.Cover("Rib", null, pod.Skin, new(from - 0.004f, 0.40f, from + 0.002f, 0.57f), 2.6f));
        }
        (float x, float z, float facing)[] exits = [(112, 112, 0), (-112, 112, 0), (160, -50, 90), (-160, -50, -90)];
        for (int i = 0; i < exits.Length; i++)
            model.Root.Add(new Part($"DroneExit{i}", new(exits[i].x, 4, exits[i].z),
                Quaternion.CreateFromAxisAngle(Vector3.UnitY, exits[i].facing * Maths.Pi / 180)));
    }

    // Six blocks across the stern with three nozzles each.
    static void AddEngine(Model model, int index)
    {
        float x = new[] { 27f, -27, 70, -70, 113, -113 }[index], rear = -232 + MathF.Abs(x) * 0.12f, y = 3;
        var engine = model.Root.Add(new Part($"Engine{index}", new(x, y, rear + 30)));
        engine.Add(Ship.House("Engine", null, x, 19, rear + 6, rear + 70, y - 13, y + 15, 2.5f, 5));
        engine.Add(Ship.House("Fins", Finish.DarkSteel, x, 15, rear + 14, rear + 60, y + 14.8f, y + 18, 1, 2));
        for (int i = 0; i < 3; i++)
        {
            var exit = new Vector3(x + (i - 1) * 11.6f, y, rear);
            engine.Add(Shapes.Lathe("Nozzle", Finish.DarkSteel, exit, Vector3.UnitZ, [(0, 5.0f), (4, 5.6f), (9, 5.2f)], facets: 10));
            engine.Add(Shapes.Lathe("Throat", Finish.Soot, exit, Vector3.UnitZ, [(0, 5.0f), (6, 4.0f)], isInside: true, facets: 10));
            engine.Add(Shapes.Lathe("Heat", Finish.Fire, exit, Vector3.UnitZ, [(6, 4.1f), (5, 2), (5.4f, 0)], seenFrom: -Vector3.UnitZ));
            engine.Add(new Part($"EngineFlame{3 * index + i}", exit));
        }
    }
}
