using static ModelMaker.Paint.Layers;
using static ModelMaker.Paint.Markings;

namespace ModelMaker.Vehicles;

/// <summary>Stealth fighter of the day after tomorrow: one flat body with sharp edges, hidden engines, seams that glow.</summary>
public static class Umbra
{
    static readonly Finish seam = Finish.Light(0.05f, 0.55f, 0.95f);

    public static Model Build(bool far)
    {
        var plane = new Aircraft("Umbra", far) { Triangles = far ? 800 : 7000, TextureWidth = 2048, TextureHeight = 2048 };

        var canopy = new Canopy(Rear: 2.2f, Front: 7.0f, Width: 0.46f, Height: 0.38f, Peak: 0.52f) { Bow = 0, Round = 1.7f, Glass = Finish.AmberGlass };
        var body = new Hull("Body",
            //         z      width  top     bottom  waist   upper lower
            new Slice(-6.40f, 1.55f, 0.40f, -0.20f, 0.04f, 2.2f, 1.6f),
            new Slice(-4.00f, 2.25f, 0.62f, -0.38f, 0.04f, 1.0f, 0.95f),
            new Slice(-1.00f, 2.45f, 0.86f, -0.54f, 0.04f, 0.80f, 0.9f),
            new Slice(2.00f, 1.75f, 0.92f, -0.56f, 0.05f, 0.85f, 1.0f),
            new Slice(4.60f, 1.00f, 0.74f, -0.46f, 0.05f, 1.0f, 1.1f),
            new Slice(7.00f, 0.54f, 0.40f, -0.28f, 0.03f, 1.2f, 1.2f),
            new Slice(9.00f, 0.18f, 0.12f, -0.10f, 0.00f, 1.3f, 1.3f),
            new Slice(9.80f, 0.00f, 0.00f, 0.00f, 0.00f, 1.3f, 1.3f))
        { Canopy = canopy, HasChine = true, HasEnds = true };
        body.AddTo(plane.Body);
        Cockpit.AddTo(plane, body, 4.9f);

        var scoop = new Hull("Scoop",
            new Slice(-5.60f, 0.50f, 0.42f, 0.05f, 0.20f, 3f, 3f, 0.62f),
            new Slice(-2.00f, 0.58f, 0.82f, 0.00f, 0.30f, 2.4f, 3f, 0.78f),
            new Slice(0.60f, 0.50f, 0.92f, 0.05f, 0.40f, 2.4f, 3f, 0.98f),
            new Slice(2.00f, 0.36f, 0.82f, 0.18f, 0.46f, 3f, 3f, 1.02f))
        { Rake = (-0.9f, -0.5f), RakeLength = 1.2f };
        scoop.AddTo(plane.Body);
        Engine.AddIntake(plane, scoop, 2.00f, depth: 1.8f);
        Engine.AddFlatNozzle(plane, "EL ER", new(0.60f, 0.16f, -7.25f), new(0.46f, 0.14f), length: 1.1f);

        var wing = new Wing("Wing", new(1.50f, 0.05f, 0), -1,
            new Rib(0.00f, 1.60f, 6.60f, 0.030f),
            new Rib(2.30f, -1.60f, 3.20f, 0.040f),
            new Rib(5.20f, -4.60f, 1.55f, 0.035f))
        { Flaps = [new("WingIn", 0.9f, 2.2f, 0.22f), new("WingOut", 2.4f, 4.8f, 0.28f)] };
        wing.AddPairTo(plane);
        wing.AddBadgesTo(plane, 2.0f, 0.50f, 1.0f);
        new Wing("Fin", new(1.55f, 0.20f, 0), 48,
            new Rib(-0.10f, -3.40f, 3.20f, 0.035f), new Rib(1.90f, -5.80f, 1.30f, 0.035f))
        { Flaps = [new("TailV", 0.35f, 1.65f, 0.34f)], Above = 0.5f }.AddPairTo(plane);
        new Wing("Beaver", new(0.90f, 0.02f, 0), 0,
            new Rib(0.05f, -5.30f, 2.30f, 0.05f), new Rib(1.35f, -5.20f, 1.10f, 0.04f))
        { Moves = "TailH", Pivot = 0.2f }.AddPairTo(plane);

        if (!far)
        {
            plane.Body.AddPair(Shapes.Cover("Seam", seam, body.Skin, new(0.30f, 0.520f, 0.74f, 0.526f), 0.006f));
            plane.Body.AddPair(Shapes.Cover("Seam", seam, body.Skin, new(0.12f, 0.40f, 0.30f, 0.406f), 0.006f));
        }
        Fittings.AddBrake(plane, body.Skin, new(0.24f, 0.34f, 0.34f, 0.42f));
        Fittings.AddPylon(plane, 0, new(2.6f, 0.0f, -1.6f), 0.20f, 1.8f, 0.10f);
        Fittings.AddPylon(plane, 1, new(3.7f, -0.02f, -2.4f), 0.18f, 1.5f, 0.10f);
        Fittings.AddPylon(plane, 2, new(1.5f, -0.08f, -0.6f), 0.22f, 2.2f, 0.18f);
        Fittings.AddLeg(plane, new(0, -0.40f, 5.2f), new(0, -1.70f, 5.0f), 0.27f, 0.16f, hasTwinWheels: true);
        Fittings.AddLeg(plane, new(1.25f, -0.30f, -1.3f), new(1.65f, -1.62f, -1.4f), 0.36f, 0.22f);
        Fittings.AddBay(plane, body, 4.7f, 6.0f, 0.90f, 0.22f);
        plane.AddMounts(tip: new(6.70f, -0.05f, -6.1f), flow: new(2.4f, 0.2f, 0.4f), tail: new(0, 0.3f, -6.6f), gun: new(0.85f, 0.10f, 4.6f));

        Coat Paint(string name, int edge, int mark, params Layer[] pattern) => new(name,
        [
            .. pattern, On("Wing Fin Beaver", LeadingEdge(0.07f, Rgb(edge))),
            OnTop("Wing", new(3.6f, 0, -3.1f), 1.2f, Arrow(Rgb(mark), Rgb(edge))), On("Fin", Between(1.30f, 1.45f, Rgb(mark))),
        ]);
        plane.Coats.Add(Paint("Void", 0x59616d, 0x2f86b8, All(Rgb(0x343942)), Splinter(Rgb(0x262a31), 4.6f), Belly(Rgb(0x2b2f36))));
        plane.Coats.Add(Paint("Pearl", 0x3f5f7d, 0x2f86b8, All(Rgb(0xc6cbcd)), Splinter(Rgb(0x9fa9af), 4.2f, seed: 6), Belly(Rgb(0x8d979e))));
        plane.Coats.Add(Paint("Signal", 0xc9b51f, 0xc9b51f, All(Rgb(0x3a3d3f)), Digital(Rgb(0x2a2c2e), 3.4f, 0.45f), Belly(Rgb(0x2a2c2e))));
        plane.Coats.Add(Paint("Boss", 0xc04cff, 0xc04cff, All(Rgb(0x17151d)), Splinter(Rgb(0x3a1a5c), 3.0f, seed: 2), Along(1.4f, 1.8f, Rgb(0xc04cff), slant: -1.2f)));
        return plane;
    }
}
