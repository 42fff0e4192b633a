using static ModelMaker.Paint.Layers;

namespace ModelMaker.Vehicles;

/// <summary>A ring for flight training, 60 m wide inside; one flies through it along its z axis. "Top" is its highest point.</summary>
public static class Ring
{
    const int Segments = 12;
    const float Radius = 32;

    public static Model Build()
    {
        var model = new Model("Ring")
        {
            Triangles = 1500,
            TextureWidth = 256,
            TextureHeight = 256,
            ShadeReach = 6,
            LongestFacet = 99,
            Weathering = new(PanelSize: 5, Streaks: 0.03f),
        };
        var frame = model.Root.Add(new Part("Frame"));
        var lights = model.Root.Add(new Part("Lights"));
        var blue = Finish.Light(0.10f, 0.75f, 0.95f);
        for (int i = 0; i < Segments; i++)
        {
            // A cross-section at a share of the segment, given by its inner and outer edge and half its depth.
            Vector3[] Section(float share, float inner, float outer, float half)
            {
                Vector3 P(float r, float z) => new Vector3(0, Radius + r, z).Turned(0, 0, -(i + share) * 360 / Segments);
                float middle = (inner + outer) / 2 + 0.2f;
                return [P(outer, half * 0.55f), P(middle, half), P(inner, half * 0.4f), P(inner, half * -0.4f), P(middle, -half), P(outer, half * -0.55f)];
            }
            frame.Add(Shapes.Loft("Segment", null, Section(0.05f, -0.4f, 1.3f, 1.0f), Section(0.14f, -1.2f, 2.0f, 1.7f), Section(0.50f, -1.1f, 2.1f, 1.7f),
                Section(0.86f, -1.2f, 2.0f, 1.7f), Section(0.95f, -0.4f, 1.3f, 1.0f)));
            lights.Add(Shapes.Loft("Light", blue, Section(0.18f, -1.75f, -1.0f, 0.55f), Section(0.50f, -1.70f, -0.9f, 0.55f),
                Section(0.82f, -1.75f, -1.0f, 0.55f)));
            lights.Add(Shapes.Loft("Joint", blue, Section(-0.06f, 0, 0.9f, 0.6f), Section(0.06f, 0, 0.9f, 0.6f)));
        }
        model.Mount("Top", 0, Radius + 2.2f, 0);
        model.Coats.Add(new("White", All(Rgb(0xc9ced2)), (in Spot s, Vector3 colour) => s.Place.X is > 0.36f and < 0.64f ? Rgb(0xd9691e) : colour));
        return model;
    }
}
