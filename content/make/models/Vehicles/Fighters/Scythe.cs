using static ModelMaker.Paint.Layers;
using static ModelMaker.Paint.Markings;

namespace ModelMaker.Vehicles;

/// <summary>Dogfighter: wings swept forward, small wings in front, two fins that lean outwards.</summary>
public static class Scythe
{
    public static Model Build(bool far)
    {
        var plane = new Aircraft("Scythe", far) { Triangles = far ? 800 : 7200, TextureWidth = 2048, TextureHeight = 2048 };

        var canopy = new Canopy(Rear: 2.6f, Front: 7.0f, Width: 0.44f, Height: 0.50f, Peak: 0.56f) { Bow = 0, Glass = Finish.AmberGlass };
        var body = new Hull("Body",
            //         z      width  top     bottom  waist   upper lower
            new Slice(-7.60f, 0.95f, 0.34f, -0.30f, 0.02f, 3.0f, 3.0f),
            new Slice(-5.00f, 1.25f, 0.50f, -0.46f, 0.04f, 2.0f, 2.6f),
            new Slice(-2.00f, 1.55f, 0.72f, -0.62f, 0.06f, 1.2f, 2.4f),
            new Slice(1.00f, 1.45f, 0.84f, -0.62f, 0.06f, 1.1f, 2.2f),
            new Slice(3.40f, 0.95f, 0.82f, -0.58f, 0.06f, 1.3f, 1.8f),
            new Slice(5.20f, 0.66f, 0.66f, -0.50f, 0.04f, 1.6f, 1.6f),
            new Slice(7.00f, 0.46f, 0.38f, -0.38f, 0.00f, 1.6f, 1.5f),
            new Slice(8.60f, 0.20f, 0.10f, -0.18f, -0.04f, 1.6f, 1.5f),
            new Slice(9.30f, 0.00f, -0.05f, -0.05f, -0.05f))
        { Canopy = canopy, HasChine = true, HasEnds = true };
        body.AddTo(plane.Body);
        Cockpit.AddTo(plane, body, 5.2f);

        var trunk = new Hull("Trunk",
            new Slice(-7.20f, 0.45f, 0.43f, -0.47f, -0.02f, X: 0.68f),
            new Slice(-4.00f, 0.52f, 0.30f, -0.70f, -0.16f, 2.6f, 2.6f, 0.76f),
            new Slice(-1.00f, 0.52f, 0.16f, -0.84f, -0.30f, 3.5f, 3.5f, 0.90f),
            new Slice(2.80f, 0.42f, 0.02f, -0.76f, -0.34f, 5f, 5f, 1.02f))
        { Rake = (0.55f, -0.5f), RakeLength = 1.2f };
        trunk.AddTo(plane.Body);
        Engine.AddIntake(plane, trunk, 2.80f, depth: 2);
        Engine.AddNozzle(plane, "EL ER", new(0.68f, -0.02f, -8.15f), length: 1.0f, rim: 0.46f, mouth: 0.35f);

        var wing = new Wing("Wing", new(0.95f, 0.08f, 0), 0,
            new Rib(0.00f, 2.30f, 6.60f, 0.020f),
            new Rib(0.95f, -0.10f, 3.70f, 0.045f),
            new Rib(5.90f, 2.30f, 1.35f, 0.045f))
        { Flaps = [new("WingIn", 1.1f, 3.0f, 0.24f), new("WingOut", 3.1f, 5.3f, 0.28f)] };
        wing.AddPairTo(plane);
        wing.AddBadgesTo(plane, 1.9f, 0.45f, 0.95f);
        new Wing("Canard", new(0.60f, 0.16f, 0), 3,
            new Rib(0.10f, 5.20f, 1.90f), new Rib(1.95f, 3.75f, 0.80f))
        { Moves = "WingQ" }.AddPairTo(plane);
        new Wing("Tail", new(1.05f, 0.0f, 0), -3,
            new Rib(0.05f, -5.10f, 2.40f), new Rib(2.10f, -6.70f, 1.10f))
        { Moves = "TailH" }.AddPairTo(plane);
        new Wing("Fin", new(1.05f, 0.26f, 0), 66,
            new Rib(-0.15f, -3.00f, 4.00f, 0.04f), new Rib(2.45f, -5.90f, 1.45f, 0.04f))
        { Flaps = [new("TailV", 0.4f, 2.1f, 0.28f)], Above = 0.5f, HasOwnPaint = true }.AddPairTo(plane);

        Fittings.AddBrake(plane, body.Skin, new(0.30f, 0.30f, 0.42f, 0.42f));
        Fittings.AddPylon(plane, 0, new(3.3f, 0.0f, 0.2f), 0.28f, 2.0f, 0.10f);
        Fittings.AddPylon(plane, 1, new(4.7f, 0.0f, 0.9f), 0.24f, 1.7f, 0.10f);
        Fittings.AddPylon(plane, 2, new(2.2f, 0.0f, -1.0f), 0.36f, 2.4f, 0.18f);
        Fittings.AddTipRail(plane, new(6.92f, 0.08f, 1.7f), 2.5f);
        Fittings.AddLights(plane, new(6.82f, 0.08f, 2.1f));
        Fittings.AddLeg(plane, new(0, -0.50f, 5.0f), new(0, -1.85f, 4.8f), 0.28f, 0.16f, hasTwinWheels: true);
        Fittings.AddLeg(plane, new(0.95f, -0.70f, -1.4f), new(1.45f, -1.78f, -1.5f), 0.36f, 0.22f);
        Fittings.AddBay(plane, body, 4.5f, 5.8f, 0.90f, 0.24f);
        plane.AddMounts(tip: new(6.92f, 0.1f, 0.4f), flow: new(1.6f, 0.2f, 1.4f), tail: new(0, 0.3f, -7.6f), gun: new(-0.70f, 0.18f, 4.9f));

        Coat Paint(string name, int accent, int line, int nose, string number, params Layer[] pattern) => new(name,
        [
            .. pattern, Stencils(Rgb(0x8d9194)),
            On("Wing Canard", Across(5.0f, 5.4f, Rgb(accent))), On("Wing Canard", Across(4.85f, 4.92f, Rgb(line))),
            On("Fin", Between(2.00f, 2.30f, Rgb(accent))), On("Fin", Between(1.88f, 1.94f, Rgb(line))),
            OnTop("Wing", new(3.7f, 0, -0.7f), 1.1f, Bolt(Rgb(accent))), OnSides("Fin", new(0, 1.40f, -5.35f), 0.55f, Number(number, Rgb(line))),
            Ahead(7.8f, Rgb(nose)),
        ]);
        plane.Coats.Add(Paint("Night", 0xc22a20, 0xd9d9d4, 0x17191c, "13", All(Rgb(0x30343a)), Splinter(Rgb(0x24272c), 4.0f), Belly(Rgb(0x42474e))));
        plane.Coats.Add(Paint("Adder", 0xd7a21f, 0x1d2118, 0x23261f, "66", All(Rgb(0x5d6a45)), Digital(Rgb(0x36432a), 2.6f),
            Digital(Rgb(0x8b8a5e), 2.2f, 0.34f, seed: 5), Belly(Rgb(0x7f8a86))));
        plane.Coats.Add(Paint("Ivory", 0xc22a20, 0x23272c, 0x23272c, "08", All(Rgb(0xcfd0ca)),
            On("Wing Canard Tail", LeadingEdge(0.16f, Rgb(0x23272c))), Belly(Rgb(0x9aa1a6))));
        plane.Coats.Add(Paint("Boss", 0x141416, 0xe8c43a, 0x141416, "02", All(Rgb(0xb81418)), Splinter(Rgb(0x18161a), 2.4f, seed: 3),
            On("Wing Canard Tail", LeadingEdge(0.14f, Rgb(0xe8c43a)))));
        return plane;
    }
}
