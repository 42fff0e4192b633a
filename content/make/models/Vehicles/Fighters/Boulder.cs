using static ModelMaker.Paint.Layers;
using static ModelMaker.Paint.Markings;

namespace ModelMaker.Vehicles;

/// <summary>Attacker: thick straight wings, armour, a large gun; its engines lie in two tail booms.</summary>
public static class Boulder
{
    public static Model Build(bool far)
    {
        var plane = new Aircraft("Boulder", far) { Triangles = far ? 800 : 7600, TextureWidth = 2048, TextureHeight = 2048 };

        var canopy = new Canopy(Rear: 0.9f, Front: 4.9f, Width: 0.50f, Height: 0.60f, Peak: 0.55f) { Bow = 0.78f, Round = 2.6f };
        var body = new Hull("Body",
            //         z      width  top     bottom  waist   upper lower
            new Slice(-4.60f, 0.00f, 0.35f, 0.35f, 0.35f),
            new Slice(-3.80f, 0.30f, 0.58f, 0.00f, 0.30f),
            new Slice(-2.00f, 0.72f, 0.88f, -0.48f, 0.18f, 2.4f, 2.6f),
            new Slice(0.30f, 0.86f, 0.98f, -0.74f, 0.10f, 2.6f, 3.2f),
            new Slice(2.40f, 0.84f, 0.92f, -0.80f, 0.05f, 2.4f, 3.4f),
            new Slice(4.20f, 0.72f, 0.70f, -0.78f, -0.02f, 2.2f, 3.2f),
            new Slice(5.60f, 0.52f, 0.34f, -0.68f, -0.12f, 2.1f, 2.8f),
            new Slice(6.50f, 0.28f, 0.00f, -0.50f, -0.22f),
            new Slice(6.85f, 0.00f, -0.24f, -0.24f, -0.24f))
        { Canopy = canopy };
        body.AddTo(plane.Body);
        Cockpit.AddTo(plane, body, 3.0f);

        var boom = new Hull("Boom",
            new Slice(-6.60f, 0.37f, 0.68f, -0.06f, 0.31f, X: 2.55f),
            new Slice(-4.00f, 0.42f, 0.74f, -0.12f, 0.31f, X: 2.55f),
            new Slice(-0.50f, 0.54f, 0.78f, -0.34f, 0.22f, 2.2f, 2.2f, 2.55f),
            new Slice(1.80f, 0.60f, 0.80f, -0.42f, 0.19f, 2.2f, 2.2f, 2.55f),
            new Slice(3.50f, 0.50f, 0.68f, -0.32f, 0.18f, 2.2f, 2.2f, 2.55f))
        { Rake = (0.15f, 0), RakeLength = 0.8f };
        boom.AddTo(plane.Body);
        Engine.AddIntake(plane, boom, 3.50f, depth: 1.3f);
        Engine.AddNozzle(plane, "EL ER", new(2.55f, 0.31f, -7.35f), length: 0.80f, rim: 0.36f, mouth: 0.29f);

        var wing = new Wing("Wing", new(0.50f, 0.10f, 0), 0,
            new Rib(0.00f, 1.80f, 3.10f, 0.150f),
            new Rib(2.05f, 1.75f, 3.05f, 0.145f),
            new Rib(8.10f, 0.85f, 1.75f, 0.120f, Rise: 0.42f))
        { HasRoundNose = true, Above = 0.62f, Flaps = [new("WingIn", 2.75f, 5.1f, 0.24f), new("WingOut", 5.2f, 7.7f, 0.26f)] };
        wing.AddPairTo(plane);
        wing.AddBadgesTo(plane, 3.6f, 0.42f, 1.0f);
        new Wing("Tail", new(0, 2.42f, 0), 0,
            new Rib(0.00f, -5.30f, 1.50f, 0.10f), new Rib(3.25f, -5.45f, 1.20f, 0.09f))
        { HasRoundNose = true, Moves = "TailH", Pivot = 0.3f }.AddPairTo(plane);
        new Wing("Fin", new(2.55f, 0.55f, 0), 90,
            new Rib(-0.10f, -3.60f, 3.40f, 0.09f), new Rib(0.30f, -4.35f, 2.55f, 0.10f), new Rib(2.05f, -5.20f, 1.60f, 0.09f))
        { HasRoundNose = true, Above = 0.5f, HasOwnPaint = true, Flaps = [new("TailV", 0.45f, 1.80f, 0.32f)] }.AddPairTo(plane);

        Fittings.AddBrake(plane, boom.Skin, new(0.30f, 0.56f, 0.44f, 0.70f));
        Fittings.AddPylon(plane, 0, new(5.0f, 0.16f, 0.35f), 0.34f, 1.7f, 0.10f);
        Fittings.AddPylon(plane, 1, new(6.3f, 0.22f, 0.20f), 0.30f, 1.5f, 0.10f);
        Fittings.AddPylon(plane, 2, new(3.8f, 0.10f, 0.45f), 0.40f, 1.9f, 0.18f);
        Fittings.AddTipRail(plane, new(8.68f, 0.52f, 0.0f), 2.4f);
        Fittings.AddLights(plane, new(8.60f, 0.52f, 0.45f));
        Fittings.AddGun(plane, new(0, -0.62f, 7.05f), length: 1.7f, radius: 0.13f);
        Fittings.AddLeg(plane, new(0, -0.70f, 3.30f), new(0, -2.05f, 3.15f), 0.34f, 0.22f);
        Fittings.AddLeg(plane, new(2.55f, -0.30f, -0.30f), new(2.75f, -1.90f, -0.35f), 0.48f, 0.30f);
        Fittings.AddBay(plane, body, 2.7f, 4.0f, 0.90f, 0.28f);
        Fittings.AddAntenna(plane, new(0, 0.96f, -0.4f), 0.30f);
        plane.AddMounts(tip: new(8.68f, 0.52f, -1.2f), flow: new(8.2f, 0.60f, 0.9f), tail: new(0, 0.5f, -4.6f), gun: new(0, -0.62f, 7.15f));

        Coat Paint(string name, int accent, int nose, string number, params Layer[] pattern) => new(name,
        [
            .. pattern, Stencils(Rgb(0xb9bdbf)),
            On("Fin", Between(2.35f, 2.70f, Rgb(accent))), On("Wing", Across(7.7f, 8.0f, Rgb(accent))),
            OnTop("Wing", new(5.4f, 0, 0.05f), 1.15f, Roundel(Rgb(0x1d3a6b), Rgb(0xe4e4de), Rgb(accent))),
            OnSides("Fin", new(0, 1.65f, -5.75f), 0.70f, Number(number, Rgb(0xd8d8d2))),
            Ahead(6.45f, Rgb(nose)), AntiGlare(4.4f, 6.45f, 0.35f, Rgb(0x1a1b18)),
        ]);
        plane.Coats.Add(Paint("Moor", 0xd0a030, 0x22231f, "52", All(Rgb(0x5a6140)), Patches(Rgb(0x343a27), 2.8f),
            Patches(Rgb(0x6d5b3c), 2.4f, 0.38f, seed: 6), Belly(Rgb(0x7d8582))));
        plane.Coats.Add(Paint("Shark", 0xb02a1c, 0x3a4046, "77", All(Rgb(0x6a737a)), Belly(Rgb(0x8b949a), softness: 0.6f), On("Body", SharkMouth)));
        plane.Coats.Add(Paint("Ochre", 0x2c3a45, 0x3a3732, "58", All(Rgb(0xa5844f)), Patches(Rgb(0x77502f), 3.2f, 0.45f, softness: 0.25f, seed: 2),
            Belly(Rgb(0xa9aca3))));
        return plane;
    }

    // Teeth on both sides of the nose, and an eye above them.
    static Vector3 SharkMouth(in Spot s, Vector3 colour)
    {
        float z = s.Position.Z, y = s.Position.Y, open = Maths.Smooth(4.35f, 6.3f, z);
        if (z < 4.2f || MathF.Abs(s.Normal.X) < 0.25f) return colour;

        float middle = -0.40f + 0.10f * (z - 4.35f) + 0.05f * MathF.Sin((z - 4.3f) * 2), half = 0.24f * open, off = MathF.Abs(y - middle);
        float tooth = half * (0.35f + 1.1f * MathF.Abs(z * 4.5f - MathF.Round(z * 4.5f)));
        var mouth = off > tooth * 0.85f ? Rgb(0xe4e4de) : Rgb(0x8c1f18);
        colour = Vector3.Lerp(colour, Rgb(0x16181a), s.Inside(off - half - 0.035f));
        colour = Vector3.Lerp(colour, mouth, s.Inside(off - half));

        float eye = new Vector2(z - 5.55f, (y - 0.02f) * 1.5f).Length();
        colour = Vector3.Lerp(colour, Rgb(0xe4e4de), s.Inside(eye - 0.13f));
        return Vector3.Lerp(colour, Rgb(0x16181a), s.Inside(eye - 0.06f));
    }
}
