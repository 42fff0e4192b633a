using static ModelMaker.Paint.Layers;

namespace ModelMaker.Vehicles;

/// <summary>The airliner that players escort. "Damage1" to "Damage4" are places for smoke, from light to heavy damage.</summary>
public static class Airliner
{
    internal static readonly Vector3 WingRoot = new(1.4f, -1.15f, 0);

    internal static readonly Slice[] Fuselage =
    [
        //   z      width  top     bottom  waist
        new(-21.5f, 0.20f, 1.55f, 1.10f, 1.35f),
        new(-18.0f, 0.95f, 1.95f, 0.05f, 1.05f),
        new(-13.0f, 1.70f, 2.05f, -1.20f, 0.45f),
        new(-8.0f, 2.00f, 2.05f, -1.95f, 0.05f),
        new(12.0f, 2.00f, 2.05f, -1.95f, 0.05f),
        new(16.5f, 1.82f, 1.85f, -1.85f, 0.00f),
        new(19.5f, 1.20f, 1.00f, -1.45f, -0.25f),
        new(21.2f, 0.50f, 0.05f, -0.95f, -0.45f),
        new(21.6f, 0.00f, -0.45f, -0.45f, -0.45f),
    ];

    public static Model Build()
    {
        var plane = new Aircraft("Airliner", isFar: false)
        {
            Triangles = 4200,
            TextureWidth = 2048,
            TextureHeight = 2048,
            LongestFacet = 7,
            ShadeReach = 8,
            Weathering = new(PanelSize: 2.6f, Grime: 0.66f, Streaks: 0.05f),
        };
        new Hull("Body", Fuselage).AddTo(plane.Body);
        new Hull("Belly",
            new Slice(-6.5f, 0.0f, -1.5f, -1.50f, -1.5f),
            new Slice(-4.0f, 1.7f, -0.9f, -2.25f, -1.4f),
            new Slice(2.0f, 2.0f, -0.8f, -2.45f, -1.4f),
            new Slice(6.5f, 1.5f, -1.0f, -2.15f, -1.5f),
            new Slice(8.5f, 0.0f, -1.6f, -1.60f, -1.6f)).AddTo(plane.Body);

        new Wing("Wing", WingRoot, 5,
            new Rib(0.0f, 5.2f, 9.0f, 0.13f), new Rib(6.2f, 1.5f, 5.2f, 0.11f), new Rib(18.0f, -5.6f, 1.8f, 0.10f))
        { HasRoundNose = true, Above = 0.62f, Flaps = [new("WingIn", 1.4f, 6.0f, 0.20f), new("WingOut", 11.5f, 16.5f, 0.24f)] }.AddPairTo(plane);
        new Wing("Winglet", new(19.25f, 0.45f, 0), 72, new Rib(0, -5.75f, 1.70f, 0.08f), new Rib(2.3f, -7.6f, 0.7f, 0.08f))
        {
            HasRoundNose = true,
            Above = 0.5f
        }.AddPairTo(plane);
        new Wing("Tail", new(0.55f, 1.20f, 0), 6, new Rib(0, -15.6f, 4.0f, 0.10f), new Rib(6.6f, -19.7f, 1.6f, 0.09f))
        {
            HasRoundNose = true,
            Moves = "TailH"
        }.AddPairTo(plane);
        new Wing("Fin", new(0, 1.70f, 0), 90, new Rib(-0.3f, -10.6f, 8.6f, 0.08f), new Rib(1.0f, -13.4f, 6.2f, 0.09f), new Rib(7.2f, -18.6f, 2.5f, 0.09f))
        { HasRoundNose = true, Above = 0.5f, Flaps = [new("TailV", 1.3f, 6.6f, 0.30f)] }.AddTo(plane);

        var engine = new Hull("Engine",
            new Slice(0.4f, 0.70f, -1.52f, -2.92f, -2.22f, X: 6.7f), new Slice(2.6f, 1.18f, -1.03f, -3.41f, -2.22f, X: 6.7f),
            new Slice(4.4f, 1.24f, -0.98f, -3.46f, -2.22f, X: 6.7f), new Slice(5.6f, 1.08f, -1.14f, -3.30f, -2.22f, X: 6.7f));
        engine.AddTo(plane.Body);
        Engine.AddIntake(plane, engine, 5.6f, depth: 1.2f, narrowing: 0.86f);
        Engine.AddNozzle(plane, "EL ER", new(6.7f, -2.22f, -0.75f), length: 1.2f, rim: 0.68f, mouth: 0.46f);
        plane.Body.AddPair(Shapes.Lathe("Spinner", Finish.Grey, new(6.7f, -2.22f, 4.3f), Vector3.UnitZ, [(0, 0.36f), (0.3f, 0.28f), (0.62f, 0)]));
        new Wing("Pylon", new(6.7f, -0.95f, 0), -90, new Rib(-0.4f, 3.6f, 5.6f, 0.05f), new Rib(0.55f, 4.4f, 4.6f, 0.06f)) { Above = 0.5f }.AddPairTo(plane);

        Fittings.AddLights(plane, new(19.5f, 0.45f, -6.1f));
        Fittings.AddLeg(plane, new(0, -1.80f, 16.0f), new(0, -4.35f, 15.8f), 0.50f, 0.30f, hasTwinWheels: true);
        foreach (float z in new[] { -2.6f, -1.2f }) Fittings.AddLeg(plane, new(2.6f, -1.3f, z), new(3.1f, -4.2f, z), 0.66f, 0.42f, hasTwinWheels: true);
        plane.MountPair("TL", "TR", 19.9f, 2.6f, -8.2f);
        Vector3[] smoke = [new(6.7f, -1.6f, 0.5f), new(-6.7f, -1.6f, 0.5f), new(-3.5f, -0.6f, -1.5f), new(0, 1.8f, -10)];
        for (int i = 0; i < smoke.Length; i++) plane.Mount($"Damage{i + 1}", smoke[i].X, smoke[i].Y, smoke[i].Z);

        Vector3 white = Rgb(0xe9ecec), blue = Rgb(0x1d4f9c), orange = Rgb(0xe08a1e), glass = Rgb(0x14181d);
        Layer livery = (in Spot s, Vector3 c) =>
        {
            // The tail's blue runs down the rear in a curve and ends in a thin orange line.
            float edge = -9.5f - 0.55f * (s.Position.Y + 2) - 0.12f * s.Position.Y * s.Position.Y;
            if (s.Part is not ("Body" or "Fin")) return c;
            return Vector3.Lerp(Vector3.Lerp(c, orange, s.Inside(s.Position.Z - edge - 0.9f)), blue, s.Inside(s.Position.Z - edge));
        };
        plane.Coats.Add(new("Meridian", All(white), Belly(Rgb(0xa9b2b8), -0.55f, 0.1f), On("Wing Tail Belly Pylon", All(Rgb(0xb4babd))), On("Winglet Engine", All(blue)),
            livery,
            On("Body", Windows(-14.5f, 15.5f, 0.62f, new(0.26f, 0.40f), 0.56f, glass)),
            On("Body", Inside(new(0.06f, 0.62f, 18.25f), new(0.62f, 1.35f, 20.4f), glass)),
            On("Body", Inside(new(0.70f, 0.55f, 17.7f), new(1.9f, 1.20f, 19.3f), glass)),
            On("Body", Inside(new(1.2f, -0.75f, 15.9f), new(3, 1.15f, 15.95f), Rgb(0x8a9094))),
            On("Body", Inside(new(1.2f, -0.75f, 16.75f), new(3, 1.15f, 16.8f), Rgb(0x8a9094)))));
        return plane;
    }
}
