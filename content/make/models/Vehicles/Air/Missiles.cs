using static ModelMaker.Paint.Layers;

namespace ModelMaker.Vehicles;

/// <summary>What planes carry below their wings. Zero point in the middle of the body, "Flame" at the nozzle.</summary>
public static class Missiles
{
    /// <summary>Short range: thin, steers with small wings behind the seeker.</summary>
    public static Model Short()
    {
        var missile = Create("Missile_Short", length: 3.0f, radius: 0.070f, nose: 0.20f, blunt: 0.45f, Rgb(0xb9bcbc), Rgb(0x15171a), band: Rgb(0x8a6a1e));
        AddFins(missile, z: 0.89f, radius: 0.070f, span: 0.20f, root: 0.26f, tip: 0.03f, sweep: 0.20f);
        AddFins(missile, z: -1.26f, radius: 0.070f, span: 0.25f, root: 0.42f, tip: 0.27f, sweep: 0.14f);
        return missile;
    }

    /// <summary>Long range: heavier, with long low wings along the body.</summary>
    public static Model Long()
    {
        var missile = Create("Missile_Long", length: 3.9f, radius: 0.100f, nose: 0.55f, blunt: 0.05f, Rgb(0xc4c6c4), Rgb(0xd9d8d0), band: Rgb(0x9c2f1f));
        AddFins(missile, z: -0.33f, radius: 0.100f, span: 0.20f, root: 1.25f, tip: 0.75f, sweep: 0.48f);
        AddFins(missile, z: -1.76f, radius: 0.100f, span: 0.28f, root: 0.36f, tip: 0.20f, sweep: 0.14f);
        return missile;
    }

    /// <summary>Air-breathing: two intakes along the body keep it fast to the end.</summary>
    public static Model Ramjet()
    {
        var missile = Create("Missile_Ramjet", length: 3.7f, radius: 0.092f, nose: 0.50f, blunt: 0.05f, Rgb(0x767f86), Rgb(0x3a3f45), band: Rgb(0xc9a227));
        foreach (float side in new[] { -1f, 1f })
        {
            Vector3 P(float x, float y, float z) => new(side * (0.105f + x), -0.055f + y, z);
            Vector3[] Ring(float z, float width, float height, float lean) =>
                [P(-0.045f, height, z - lean), P(width, height * 0.8f, z - lean * 0.8f), P(width, height * -0.8f, z + lean * 0.8f),
                    P(-0.045f, -height, z + lean)];
            missile.Root.Add(Shapes.Loft("Intake", null, Ring(-1.70f, 0.015f, 0.04f, 0), Ring(-1.35f, 0.065f, 0.065f, 0), Ring(0.42f, 0.065f, 0.065f, 0.03f)));
            missile.Root.Add(Shapes.Box("Mouth", Finish.Shadow, P(0.012f, 0, 0.432f), new(0.088f, 0.095f, 0.02f)));
        }
        AddFins(missile, z: -1.65f, radius: 0.092f, span: 0.27f, root: 0.34f, tip: 0.18f, sweep: 0.17f);
        return missile;
    }

    /// <summary>Against ground targets: thick, slow, a large warhead.</summary>
    public static Model Ground()
    {
        var missile = Create("Missile_Ground", length: 3.3f, radius: 0.165f, nose: 0.34f, blunt: 0.55f, Rgb(0x5c6148), Rgb(0x191b1e), band: Rgb(0xc9a227));
        AddFins(missile, z: -1.00f, radius: 0.165f, span: 0.34f, root: 1.30f, tip: 0.32f, sweep: 0.95f);
        AddFins(missile, z: -1.49f, radius: 0.165f, span: 0.30f, root: 0.34f, tip: 0.28f, sweep: 0.05f);
        return missile;
    }

    static Model Create(string name, float length, float radius, float nose, float blunt, Vector3 paint, Vector3 seeker, Vector3 band)
    {
        var missile = new Model(name)
        {
            Triangles = 420,
            TextureWidth = 256,
            TextureHeight = 256,
            ShadeReach = 0.6f,
            LongestFacet = 5,
            Weathering = new(PanelSize: 0.6f, Streaks: 0.05f)
        };
        float rear = -length / 2, front = length / 2;
        // The nose is a quarter of an ellipse; a blunt one keeps some width up to the glass of its seeker.
        var tip = Enumerable.Range(0, 6).Select(i => i / 5f).Select(t => (front - nose * (1 - t),
            radius * Maths.Mix(MathF.Pow(1 - t * t, 0.62f), MathF.Sqrt(1 - t * t), blunt)));
        missile.Root.Add(Shapes.Lathe("Body", null, Vector3.Zero, Vector3.UnitZ, [(rear, radius * 0.86f), (rear + 0.10f, radius), .. tip]));
        missile.Root.Add(Shapes.Lathe("Nozzle", Finish.Soot, Vector3.UnitZ * rear, Vector3.UnitZ,
            [(0, radius * 0.87f), (0, radius * 0.62f), (0.14f, radius * 0.30f), (0.14f, 0)], seenFrom: -Vector3.UnitZ));
        missile.Mount("Flame", 0, 0, rear);
        missile.Coats.Add(new("Standard", All(paint), Ahead(front - nose * (1 - blunt * 0.3f), seeker),
            On("Body", Along(front - nose - 0.42f, front - nose - 0.36f, band)), On("Body", Along(rear + 0.75f, rear + 0.80f, band)),
                On("Body", Along(rear + 0.60f, rear + 0.65f, band))));
        return missile;
    }

    static void AddFins(Model missile, float z, float radius, float span, float root, float tip, float sweep) =>
        AddFins(missile.Root, "Fin", Vector3.Zero, z, radius, span, root, tip, sweep, thickness: 0.010f);

    /// <summary>Four thin fins in a cross that stands on its side, so that two of them clear the pylon.</summary>
    /// <param name="z">Rear end of the fins behind or ahead of the middle.</param>
    /// <param name="root">Length at the body; <paramref name="tip"/> at the outer end.</param>
    /// <param name="sweep">How far the outer end starts behind the inner one.</param>
    public static void AddFins(Part part, string name, Vector3 middle, float z, float radius, float span, float root, float tip, float sweep, float thickness)
    {
        for (int i = 0; i < 4; i++)
        {
            Vector3 outwards = Vector3.UnitY.Turned(0, 0, 45 + 90 * i), across = Vector3.UnitX.Turned(0, 0, 45 + 90 * i);
            Vector3[] Section(float distance, float front, float chord, float half)
            {
                Vector3 nose = middle + outwards * distance + Vector3.UnitZ * (z + root - front), back = -Vector3.UnitZ * chord;
                return [nose, nose + back * 0.4f + across * half, nose + back, nose + back * 0.4f - across * half];
            }
            part.Add(Shapes.Loft(name, null, Section(radius * 0.8f, 0, root, thickness), Section(radius + span, sweep, tip, thickness * 0.5f)));
        }
    }
}
