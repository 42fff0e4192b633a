using static ModelMaker.Paint.Layers;
using static ModelMaker.Paint.Markings;

namespace ModelMaker.Vehicles;

/// <summary>Heavy fighter: two big engines, two seats, a wing that carries everything.</summary>
public static class Monolith
{
    public static Model Build(bool far)
    {
        var plane = new Aircraft("Monolith", far)
        {
            Triangles = far ? 800 : 7600,
            TextureWidth = 2048,
            TextureHeight = 2048,
            LongestFacet = 2.2f,
            ShadeReach = 4.5f
        };

        var canopy = new Canopy(Rear: 3.3f, Front: 8.9f, Width: 0.52f, Height: 0.60f, Peak: 0.52f) { Bow = 0.84f };
        var body = new Hull("Body",
            //         z      width  top     bottom  waist   upper lower
            new Slice(-9.20f, 0.16f, 0.30f, -0.02f, 0.14f),
            new Slice(-6.00f, 0.90f, 0.55f, -0.20f, 0.15f, 1.8f, 2.0f),
            new Slice(-3.00f, 1.60f, 0.82f, -0.35f, 0.18f, 1.2f, 2.0f),
            new Slice(0.00f, 1.85f, 1.02f, -0.55f, 0.20f, 1.1f, 2.5f),
            new Slice(3.00f, 1.45f, 1.06f, -0.65f, 0.16f, 1.3f, 2.5f),
            new Slice(5.00f, 0.90f, 1.00f, -0.75f, 0.08f, 1.8f, 2.2f),
            new Slice(7.00f, 0.70f, 0.74f, -0.72f, 0.00f),
            new Slice(9.00f, 0.52f, 0.40f, -0.56f, -0.08f),
            new Slice(10.80f, 0.20f, 0.05f, -0.30f, -0.12f),
            new Slice(11.40f, 0.00f, -0.13f, -0.13f, -0.13f))
        { Canopy = canopy, HasEnds = true };
        body.AddTo(plane.Body);
        Cockpit.AddTo(plane, body, 7.0f, 5.6f);

        var trunk = new Hull("Trunk",
            new Slice(-8.20f, 0.62f, 0.72f, -0.52f, 0.10f, X: 1.28f),
            new Slice(-5.00f, 0.72f, 0.72f, -0.78f, 0.00f, 2.3f, 2.3f, 1.35f),
            new Slice(-1.00f, 0.70f, 0.62f, -1.00f, -0.15f, 3.5f, 3.5f, 1.50f),
            new Slice(2.00f, 0.58f, 0.36f, -1.08f, -0.34f, 5f, 5f, 1.62f),
            new Slice(4.40f, 0.52f, 0.30f, -1.04f, -0.36f, 6f, 6f, 1.66f))
        { Rake = (0.60f, 0), RakeLength = 1.6f };
        trunk.AddTo(plane.Body);
        Engine.AddIntake(plane, trunk, 4.40f, depth: 2.4f);
        Engine.AddNozzle(plane, "EL ER", new(1.28f, 0.10f, -9.45f), length: 1.25f, rim: 0.62f, mouth: 0.47f);

        var wing = new Wing("Wing", new(1.10f, 0.22f, 0), -1,
            new Rib(0.00f, 6.60f, 10.40f, 0.012f),
            new Rib(1.10f, 2.60f, 6.40f, 0.040f),
            new Rib(6.00f, -2.20f, 1.90f, 0.042f))
        { Flaps = [new("WingIn", 1.3f, 3.2f, 0.22f), new("WingOut", 3.3f, 5.4f, 0.26f)] };
        wing.AddPairTo(plane);
        wing.AddBadgesTo(plane, 2.1f, 0.50f, 1.1f);
        new Wing("Tail", new(1.80f, -0.02f, 0), -2,
            new Rib(0.05f, -5.90f, 3.40f), new Rib(3.30f, -8.70f, 1.40f))
        { Moves = "TailH" }.AddPairTo(plane);
        new Wing("Fin", new(1.50f, 0.52f, 0), 82,
            new Rib(-0.10f, -3.40f, 5.00f, 0.045f), new Rib(0.30f, -4.30f, 4.05f, 0.045f), new Rib(3.20f, -7.20f, 1.80f, 0.04f))
        { Flaps = [new("TailV", 0.5f, 2.7f, 0.26f)], Above = 0.5f, HasOwnPaint = true }.AddPairTo(plane);

        Fittings.AddBrake(plane, body.Skin, new(0.34f, 0.24f, 0.46f, 0.38f));
        Fittings.AddPylon(plane, 0, new(4.9f, 0.10f, -1.0f), 0.30f, 2.2f, 0.10f);
        Fittings.AddPylon(plane, 1, new(5.9f, 0.08f, -1.9f), 0.26f, 1.8f, 0.10f);
        Fittings.AddPylon(plane, 2, new(3.6f, 0.12f, -0.2f), 0.40f, 2.6f, 0.18f);
        Fittings.AddTipRail(plane, new(7.12f, 0.12f, -3.0f), 2.9f);
        Fittings.AddLights(plane, new(7.02f, 0.12f, -2.4f));
        Fittings.AddLeg(plane, new(0, -0.65f, 6.70f), new(0, -2.35f, 6.45f), 0.33f, 0.18f, hasTwinWheels: true);
        Fittings.AddLeg(plane, new(1.50f, -0.90f, -1.20f), new(2.00f, -2.18f, -1.25f), 0.50f, 0.28f);
        Fittings.AddBay(plane, body, 6.0f, 7.6f, 0.90f, 0.32f);
        Fittings.AddProbe(plane, new(0, -0.13f, 11.3f), 1.0f);
        Fittings.AddAntenna(plane, new(0, 1.03f, 1.0f), 0.30f);
        plane.AddMounts(tip: new(7.12f, 0.12f, -4.4f), flow: new(1.9f, 0.35f, 3.4f), tail: new(0, 0.2f, -9.2f), gun: new(0.72f, 0.30f, 6.6f));

        Coat Paint(string name, int accent, int nose, string number, params Layer[] pattern) => new(name,
        [
            .. pattern, Stencils(Rgb(0xb9bdbf)),
            On("Fin", Between(3.05f, 3.35f, Rgb(accent))), On("Wing", Across(6.2f, 6.5f, Rgb(accent))),
            OnTop("Wing", new(4.7f, 0, -1.3f), 1.3f, Star(Rgb(0xe4e4de), Rgb(0x1b2a44))),
            OnSides("Fin", new(0, 2.25f, -6.75f), 0.75f, Number(number, Rgb(0xd8d8d2))),
            Ahead(9.6f, Rgb(nose)), AntiGlare(8.4f, 9.6f, 0.4f, Rgb(0x1c1f23)),
        ]);
        plane.Coats.Add(Paint("Harbour", 0xe0b023, 0x30363c, "21", All(Rgb(0x5b7183)), Patches(Rgb(0x33475a), 4.2f),
            Patches(Rgb(0x8797a2), 3.6f, 0.36f, seed: 5), Belly(Rgb(0x95a3ad))));
        plane.Coats.Add(Paint("Iron", 0xb02a1c, 0x25282b, "34", All(Rgb(0x70777c)), On("Trunk Tail", All(Rgb(0x62696e))),
            Belly(Rgb(0x8b9297), softness: 0.8f), On("Fin", All(Rgb(0x2b2f33)))));
        plane.Coats.Add(Paint("Canyon", 0x2c3a45, 0x3a3732, "40", All(Rgb(0x9a7c55)), Splinter(Rgb(0x63452f), 4.4f, seed: 2), Belly(Rgb(0xa3abaa))));
        plane.Coats.Add(Paint("Boss", 0xf07a14, 0xf07a14, "01", All(Rgb(0x26282c)), Along(-1.5f, 0.2f, Rgb(0xf07a14), slant: -0.9f),
            Along(-3.4f, -2.7f, Rgb(0xf07a14), slant: -0.9f), On("Wing Fin Tail", LeadingEdge(0.12f, Rgb(0xf07a14)))));
        return plane;
    }
}
