using static ModelMaker.Paint.Layers;
using static ModelMaker.Paint.Markings;

namespace ModelMaker.Vehicles;

/// <summary>A battle flag, 3 m high; "Cloth" flies towards −x, "FlagTop" lies above the pole. Each team has a coat.</summary>
public static class Flag
{
    public static Model Build()
    {
        var model = new Model("Flag")
        {
            Triangles = 460,
            TextureWidth = 256,
            TextureHeight = 256,
            ShadeReach = 0.8f,
            LongestFacet = 5,
            Weathering = new(PanelSize: 50, Streaks: 0.04f),
        };
        var pole = model.Root.Add(new Part("Pole"));
        pole.Add(Shapes.Lathe("Pole", Finish.Grey, Vector3.Zero, Vector3.UnitY,
            [(0, 0), (0, 0.16f), (0.05f, 0.15f), (0.09f, 0.045f), (2.95f, 0.030f), (2.95f, 0)]));
        pole.Add(Shapes.Ball("Knob", Finish.Paint(0.45f, 0.28f, 0.06f) with { Shine = 1 }, new(0, 3.0f, 0), new(0.07f)));

        static Vector3 Wave(float u, float v, float z) => new(
            -0.03f - 1.85f * u + 0.05f * MathF.Sin(u * 7),
            2.88f - 1.15f * v - 0.10f * u * u + 0.04f * MathF.Sin(u * 6 + 1),
            z + 0.17f * MathF.Sin(u * 7.5f + v * 0.8f) * MathF.Sqrt(u));
        var cloth = model.Root.Add(new Part("Cloth"));
        cloth.Add(new Surface("Cloth", (u, v) => Wave(u, v, 0.003f)) { SeenFrom = Vector3.UnitZ, Detail = 3 });
        cloth.Add(new Surface("Cloth", (u, v) => Wave(u, v, -0.003f)) { SeenFrom = -Vector3.UnitZ, Detail = 3 });
        model.Mount("FlagTop", 0, 3.3f, 0);

        static Coat Team(string name, Vector3 field, Vector3 stripe) => new(name, All(field), (in Spot s, Vector3 colour) =>
        {
            if (MathF.Abs(s.Place.Y - 0.5f) > 0.41f) return stripe;
            var place = new Vector2((s.Place.X - 0.46f) * 4.6f, (0.5f - s.Place.Y) * 2.9f);
            var (paint, cover) = Roundel(field * 0.35f, Rgb(0xf2f2ec), stripe)(place, s.Texel * 1.2f);
            return Vector3.Lerp(colour, paint, cover);
        });
        model.Coats.AddRange([Team("Red", Rgb(0xc22a20), Rgb(0xf0c23a)), Team("Blue", Rgb(0x2257b0), Rgb(0xdfe7ee))]);
        return model;
    }
}
