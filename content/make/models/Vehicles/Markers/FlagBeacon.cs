namespace ModelMaker.Vehicles;

/// <summary>A beam of light that stands on a battle flag, 500 m high. The game gives it its material.</summary>
public static class FlagBeacon
{
    public static Model Build()
    {
        var model = new Model("FlagBeacon") { Triangles = 60, TextureWidth = 16, TextureHeight = 16, LongestFacet = 999 };
        model.Root.Add(new Part("Beam")).Add(Shapes.Lathe("Beam", Finish.Light(1, 1, 1), Vector3.Zero, Vector3.UnitY, [(0, 6), (500, 6)]));
        model.Coats.Add(new("Light", Paint.Layers.All(Vector3.One)));
        return model;
    }
}
