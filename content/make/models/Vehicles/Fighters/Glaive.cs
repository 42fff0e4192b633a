using static ModelMaker.Paint.Layers;
using static ModelMaker.Paint.Markings;

namespace ModelMaker.Vehicles;

/// <summary>Interceptor: a large delta wing with small wings ahead of it, fast in a straight line.</summary>
public static class Glaive
{
    public static Model Build(bool far)
    {
        var plane = new Aircraft("Glaive", far) { Triangles = far ? 800 : 7000, TextureWidth = 2048, TextureHeight = 2048 };

        var canopy = new Canopy(Rear: 2.3f, Front: 6.6f, Width: 0.43f, Height: 0.50f, Peak: 0.58f) { Bow = 0.83f };
        var body = new Hull("Body",
            //         z      width  top     bottom  waist   upper lower
            new Slice(-6.90f, 0.96f, 0.47f, -0.47f, 0.00f, 3.6f, 3.6f),
            new Slice(-5.00f, 0.98f, 0.56f, -0.52f, 0.00f, 2.8f, 3.0f),
            new Slice(-2.00f, 0.98f, 0.72f, -0.62f, 0.00f, 2.0f, 3.0f),
            new Slice(1.00f, 0.92f, 0.84f, -0.60f, 0.02f, 1.8f, 2.6f),
            new Slice(3.20f, 0.72f, 0.80f, -0.52f, 0.05f, 1.9f, 2.2f),
            new Slice(5.00f, 0.56f, 0.62f, -0.46f, 0.04f),
            new Slice(6.80f, 0.40f, 0.36f, -0.38f, 0.00f),
            new Slice(8.20f, 0.16f, 0.10f, -0.20f, -0.05f),
            new Slice(8.70f, 0.00f, -0.06f, -0.06f, -0.06f))
        { Canopy = canopy, HasEnds = true };
        body.AddTo(plane.Body);
        Cockpit.AddTo(plane, body, 4.9f);

        var chin = new Hull("Chin",
            new Slice(-5.50f, 0.60f, -0.20f, -0.48f, -0.35f, 3f, 3f),
            new Slice(-2.50f, 0.80f, -0.20f, -0.86f, -0.45f, 3f, 3.5f),
            new Slice(0.50f, 0.86f, -0.30f, -1.08f, -0.60f, 4f, 3.2f),
            new Slice(2.60f, 0.78f, -0.56f, -1.12f, -0.74f, 5f, 2.8f))
        { Rake = (0.60f, -0.25f), RakeLength = 1.2f };
        chin.AddTo(plane.Body);
        Engine.AddIntake(plane, chin, 2.60f, depth: 2.2f);
        Engine.AddNozzle(plane, "EL ER", new(0.46f, 0.0f, -7.65f), length: 0.90f, rim: 0.41f, mouth: 0.32f);

        var wing = new Wing("Wing", new(0.70f, -0.12f, 0), -2,
            new Rib(0.00f, 2.60f, 8.30f, 0.030f),
            new Rib(4.55f, -4.10f, 1.35f, 0.045f))
        { Flaps = [new("WingIn", 0.5f, 2.3f, 0.16f), new("WingOut", 2.35f, 4.1f, 0.26f)] };
        wing.AddPairTo(plane);
        wing.AddBadgesTo(plane, 1.7f, 0.62f, 1.0f);
        new Wing("Canard", new(0.50f, 0.34f, 0), 4,
            new Rib(0.08f, 4.85f, 1.75f), new Rib(1.75f, 3.30f, 0.75f))
        { Moves = "WingQ" }.AddPairTo(plane);
        new Wing("Fin", new(0, 0.50f, 0), 90,
            new Rib(-0.10f, -0.60f, 5.90f, 0.035f), new Rib(0.40f, -2.40f, 4.05f, 0.045f), new Rib(2.75f, -5.25f, 1.45f, 0.045f))
        { Flaps = [new("TailV", 0.5f, 2.35f, 0.26f)], Above = 0.5f }.AddTo(plane);

        Fittings.AddBrake(plane, body.Skin, new(0.26f, 0.30f, 0.40f, 0.44f));
        Fittings.AddPylon(plane, 0, new(2.9f, -0.24f, -2.6f), 0.28f, 2.0f, 0.10f);
        Fittings.AddPylon(plane, 1, new(4.0f, -0.28f, -3.9f), 0.24f, 1.6f, 0.10f);
        Fittings.AddPylon(plane, 2, new(1.9f, -0.22f, -1.4f), 0.36f, 2.4f, 0.18f);
        Fittings.AddTipRail(plane, new(5.28f, -0.28f, -4.5f), 2.6f);
        Fittings.AddLights(plane, new(5.18f, -0.28f, -4.0f));
        Fittings.AddLeg(plane, new(0, -0.95f, 1.55f), new(0, -1.95f, 1.40f), 0.28f, 0.16f, hasTwinWheels: true);
        Fittings.AddLeg(plane, new(0.95f, -0.50f, -2.6f), new(1.35f, -1.85f, -2.7f), 0.36f, 0.22f);
        Fittings.AddBay(plane, chin, 0.9f, 2.0f, 0.90f, 0.24f);
        Fittings.AddProbe(plane, new(0, -0.06f, 8.62f), 1.1f);
        Fittings.AddAntenna(plane, new(0, 0.84f, 1.2f), 0.24f);
        plane.AddMounts(tip: new(5.28f, -0.25f, -5.8f), flow: new(1.3f, 0.1f, 1.4f), tail: new(0, 0.6f, -7.4f), gun: new(0.60f, -0.28f, 3.6f));

        Coat Paint(string name, int accent, int nose, string number, params Layer[] pattern) => new(name,
        [
            .. pattern, Stencils(Rgb(0xb9bdbf)),
            On("Fin", Between(2.80f, 3.10f, Rgb(accent))), On("Canard", Across(1.75f, 1.95f, Rgb(accent))),
            OnTop("Wing", new(3.1f, 0, -3.6f), 1.1f, Arrow(Rgb(accent), Rgb(0xe4e4de))),
            OnSides("Fin", new(0, 2.05f, -5.0f), 0.62f, Number(number, Rgb(0xe4e4de))),
            Ahead(7.2f, Rgb(nose)), AntiGlare(6.1f, 7.2f, 0.3f, Rgb(0x1c1f23)),
        ]);
        plane.Coats.Add(Paint("Dune", 0xb02a1c, 0x3a3732, "15", All(Rgb(0x9c8159)), Patches(Rgb(0x69492e), 3.0f, 0.46f),
            Patches(Rgb(0x545a3c), 2.6f, 0.40f, seed: 8), Belly(Rgb(0xa0a9aa))));
        plane.Coats.Add(Paint("Lagoon", 0xdfe3e4, 0x2c3136, "18", All(Rgb(0x5f8ca5)), Splinter(Rgb(0x2f5670), 3.6f, seed: 4), Belly(Rgb(0xa9bcc6))));
        plane.Coats.Add(Paint("Regent", 0xd0a030, 0x14213f, "02", All(Rgb(0x1f3564)), Belly(Rgb(0xc9ced2), 0.1f, 0.05f),
            On("Wing", LeadingEdge(0.05f, Rgb(0xd0a030))), On("Canard", LeadingEdge(0.10f, Rgb(0xd0a030)))));
        return plane;
    }
}
