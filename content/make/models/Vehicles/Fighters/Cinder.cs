using static ModelMaker.Paint.Layers;
using static ModelMaker.Paint.Markings;

namespace ModelMaker.Vehicles;

/// <summary>Light fighter: one engine, small and quick to turn.</summary>
public static class Cinder
{
    public static Model Build(bool far)
    {
        var plane = new Aircraft("Cinder", far) { Triangles = far ? 800 : 7000, TextureWidth = 2048, TextureHeight = 2048 };

        var canopy = new Canopy(Rear: 1.6f, Front: 5.7f, Width: 0.42f, Height: 0.54f, Peak: 0.56f) { Bow = 0.82f };
        var body = new Hull("Body",
            //         z      width  top     bottom  waist   upper lower
            new Slice(-5.60f, 0.50f, 0.60f, -0.40f, 0.10f),
            new Slice(-4.00f, 0.66f, 0.72f, -0.48f, 0.10f, 1.8f, 2.0f),
            new Slice(-2.00f, 1.10f, 0.80f, -0.56f, 0.10f, 1.2f, 1.8f),
            new Slice(0.00f, 1.22f, 0.84f, -0.62f, 0.10f, 1.2f, 2.2f),
            new Slice(1.80f, 0.98f, 0.82f, -0.62f, 0.08f, 1.4f, 2.4f),
            new Slice(3.20f, 0.60f, 0.72f, -0.60f, 0.04f, 1.9f, 2.3f),
            new Slice(4.50f, 0.48f, 0.54f, -0.54f, -0.03f),
            new Slice(5.80f, 0.35f, 0.32f, -0.42f, -0.06f),
            new Slice(6.90f, 0.15f, 0.08f, -0.24f, -0.09f),
            new Slice(7.30f, 0.00f, -0.10f, -0.10f, -0.10f))
        { Canopy = canopy };
        body.AddTo(plane.Body);
        Cockpit.AddTo(plane, body, 4.0f);

        var cheek = new Hull("Cheek",
            new Slice(-3.60f, 0.16f, 0.10f, -0.32f, -0.10f, X: 0.48f),
            new Slice(-1.50f, 0.34f, 0.20f, -0.66f, -0.16f, 3f, 3f, X: 0.64f),
            new Slice(1.00f, 0.36f, 0.24f, -0.72f, -0.18f, 3.5f, 3.5f, X: 0.80f),
            new Slice(2.40f, 0.30f, 0.20f, -0.66f, -0.20f, 4f, 4f, X: 0.88f))
        { Rake = (0.45f, 0), RakeLength = 1 };
        cheek.AddTo(plane.Body);
        Engine.AddIntake(plane, cheek, 2.40f);
        Engine.AddNozzle(plane, "EM", new(0, 0.10f, -6.45f), length: 0.95f, rim: 0.50f, mouth: 0.38f);

        var wing = new Wing("Wing", new(0.75f, 0.12f, 0), -2,
            new Rib(0.00f, 3.50f, 5.90f, 0.020f),
            new Rib(0.65f, 1.55f, 4.05f, 0.045f),
            new Rib(3.95f, -1.50f, 1.25f, 0.045f))
        { Flaps = [new("Wing", 0.9f, 3.1f, 0.24f)] };
        wing.AddPairTo(plane);
        wing.AddBadgesTo(plane, 1.45f, 0.52f, 0.75f);
        new Wing("Tail", new(0.45f, 0.02f, 0), -4,
            new Rib(0.10f, -3.75f, 2.10f), new Rib(2.25f, -5.35f, 0.95f))
        { Moves = "TailH" }.AddPairTo(plane);
        new Wing("Fin", new(0, 0.62f, 0), 90,
            new Rib(-0.10f, -1.20f, 4.70f, 0.04f), new Rib(0.35f, -2.60f, 3.20f, 0.05f), new Rib(2.35f, -4.65f, 1.25f, 0.05f))
        { Flaps = [new("TailV", 0.45f, 2.05f, 0.28f)], Above = 0.5f }.AddTo(plane);

        Fittings.AddBrake(plane, body.Skin, new(0.20f, 0.32f, 0.32f, 0.46f));
        Fittings.AddPylon(plane, 0, new(2.9f, -0.02f, -0.9f), 0.28f, 1.7f, 0.10f);
        Fittings.AddPylon(plane, 1, new(3.9f, -0.05f, -1.6f), 0.22f, 1.4f, 0.10f);
        Fittings.AddPylon(plane, 2, new(1.9f, 0.0f, -0.3f), 0.34f, 2.0f, 0.18f);
        Fittings.AddTipRail(plane, new(4.72f, -0.02f, -1.9f), 2.3f);
        Fittings.AddLights(plane, new(4.62f, -0.02f, -1.62f));
        Fittings.AddLeg(plane, new(0, -0.45f, 3.60f), new(0, -1.55f, 3.45f), 0.24f, 0.15f);
        Fittings.AddLeg(plane, new(0.65f, -0.50f, -1.0f), new(1.05f, -1.48f, -1.05f), 0.32f, 0.20f);
        Fittings.AddBay(plane, body, 3.3f, 4.4f, 0.90f, 0.20f);
        Fittings.AddProbe(plane, new(0, -0.10f, 7.22f), 0.9f);
        Fittings.AddAntenna(plane, new(0, 0.84f, 0.2f), 0.22f);
        plane.AddMounts(tip: new(4.72f, 0, -3.0f), flow: new(1.4f, 0.2f, 1.2f), tail: new(0, 0.6f, -6.4f), gun: new(-0.42f, 0.25f, 4.6f));

        Coat Paint(string name, int accent, int nose, string number, params Layer[] pattern) => new(name,
        [
            .. pattern, Stencils(Rgb(0xb9bdbf)),
            On("Wing", Across(3.72f, 4.34f, Rgb(accent))), On("Fin", Between(2.20f, 2.80f, Rgb(accent))),
            On("Fin", Between(2.08f, 2.20f, Rgb(0xe4e4de))), On("Wing", Across(3.56f, 3.72f, Rgb(0xe4e4de))),
            OnTop("Wing", new(2.75f, 0, -1.15f), 0.85f, Roundel(Rgb(0x1d3a6b), Rgb(0xe4e4de), Rgb(accent))),
            OnSides("Fin", new(0, 1.75f, -4.55f), 0.52f, Number(number, Rgb(0xd8d8d2))),
            Ahead(6.1f, Rgb(nose)), AntiGlare(5.2f, 6.1f, 0.3f, Rgb(0x1c1f23)),
        ]);
        plane.Coats.Add(Paint("Ember", 0xd8431c, 0x34383d, "07", All(Rgb(0x434e5c)), Splinter(Rgb(0x1f2833), 3.4f), Belly(Rgb(0x7c8791))));
        plane.Coats.Add(Paint("Frost", 0x2b6fc2, 0x59636c, "12", All(Rgb(0xb4bfc6)), Splinter(Rgb(0x6f8798), 3.0f, seed: 3), Belly(Rgb(0xc2cacf))));
        plane.Coats.Add(Paint("Parade", 0xe0a21c, 0xd9dbd8, "01", All(Rgb(0xd9dbd8)), Belly(Rgb(0x1c3f86), 0.30f, 0.02f),
            On("Wing Tail", LeadingEdge(0.30f, Rgb(0x1c3f86))), On("Fin", All(Rgb(0x1c3f86)))));
        return plane;
    }
}
