using static ModelMaker.Paint.Layers;
using static ModelMaker.Places.Site;

namespace ModelMaker.Places;

/// <summary>What one sees of the base through the hall's gate: concrete, the other fighters' shelters, fuel tanks and masts.</summary>
public static class Apron
{
    const float Shelters = 128, ShelterRadius = 11, ShelterHeight = 8.5f, ShelterLength = 26;
    const float Slab = 7.5f;

    public static Model Build()
    {
        var model = NewModel("Hangar_Apron", 2500, 2048, 1024, new(ToSun, Sun, Above: new(0.66f, 0.76f, 0.95f), Below: new(0.50f, 0.48f, 0.44f)));
        model.ShadeReach = 9;
        var apron = model.Root.Add(new Part("Apron"));
        apron.Add(Sheet("Concrete", new(-40, 0, Hall.Front), new(40, 0, 70), Y));
        apron.Add(Sheet("Concrete", new(-90, 0, 70), new(70, 0, Shelters + ShelterLength + 4), Y, 0.35f));
        apron.Add(Sheet("Line", new(-0.14f, 0.03f, Hall.Front), new(0.14f, 0.03f, Shelters), Y));

        foreach (float x in (float[])[-54, -28]) AddShelter(apron, x);
        foreach (float x in (float[])[18, 28]) apron.Add(Drum("Tank", null, new(x, 0, 148), 4.2f, 6));
        foreach (var foot in (Vector3[])[new(-41, 0, 122), new(-12, 0, 122), new(36, 0, 122)])
        {
            apron.Add(Bar(Finish.White, 0.28f, foot + Y * 0.1f, foot + Y * 14));
            apron.Add(Bar(Finish.Grey, 0.5f, foot + new Vector3(-1.3f, 14, 0), foot + new Vector3(1.3f, 14, 0)));
        }

        Vector3 white = Rgb(0xe8ecee), orange = Rgb(0xe8801a);
        model.Coats.Add(new("Concrete",
            On("Concrete", All(Rgb(0x8d8c88))), On("Concrete", Slabs), On("Line", All(Rgb(0xf2b620))),
            On("Vault", All(Rgb(0x808b88))), On("Vault", Ribs(Z, 2, 0.14f)), On("Rim", All(Rgb(0x9d9b94))),
            On("Gate", All(Rgb(0x66798c))), On("Gate", Ribs(X, 2.6f, 0.1f)), On("Gate", Between(1.6f, 2.1f, orange)),
            On("Gate", Sign(-54, 5, 2.8f, Markings.Number("01", white))), On("Gate", Sign(-28, 5, 2.8f, Markings.Number("02", white))),
            On("Tank", All(Rgb(0xa9aca9))), On("Tank", Between(4.2f, 4.9f, orange)),
            Dirt(6, 0.16f)));
        return model;
    }

    /// <summary>Each slab has weathered in its own way.</summary>
    static Vector3 Slabs(in Spot spot, Vector3 colour)
    {
        float x = spot.Position.X / Slab + 0.5f, z = spot.Position.Z / Slab;
        float toJoint = MathF.Min(MathF.Abs(x - MathF.Round(x)), MathF.Abs(z - MathF.Round(z))) * Slab;
        return colour * (0.86f + 0.22f * Noise.Random((int)MathF.Floor(x), (int)MathF.Floor(z), 3)) * (1 - 0.6f * spot.Inside(toJoint - 0.04f));
    }

    /// <summary>A vault of concrete whose gate lies deep in its mouth.</summary>
    static void AddShelter(Part apron, float x)
    {
        Vector3 Arch(float share, float size, float depth)
        {
            var (sin, cos) = MathF.SinCos(share * Maths.Pi);
            return new(x + cos * ShelterRadius * size, MathF.Pow(MathF.Max(sin, 0), 0.85f) * ShelterHeight * size, Shelters + depth);
        }

        const float mouth = 0.9f, recess = 2;
        apron.Add(
            new Surface("Vault", (u, v) => Arch(u, 1, v * ShelterLength)) { SeenFrom = Y, Sharpness = 0.6f },
            new Surface("Rim", (u, v) => Arch(u, Maths.Mix(mouth, 1, v), 0)) { SeenFrom = -Z },
            new Surface("Rim", (u, v) => Arch(u, mouth, v * recess)) { SeenFrom = -Y },
            new Surface("Gate", (u, v) => Arch(u, mouth, recess) * new Vector3(1, v, 1)) { SeenFrom = -Z, Sharpness = 1.5f, CutsV = [0.5f] });
    }
}
