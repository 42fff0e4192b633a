namespace ModelMaker;

/// <summary>Turns a described model into files: model/NAME.glb with its first coat, and every coat as NAME_COAT.jpg.</summary>
/// <param name="coatFolder">Where the coats go.</param>
public sealed class Workshop(Model model, string output, string coatFolder)
{
    const int Quality = 84;
    readonly Atlas atlas = new(model.Painted(), model.TextureWidth, model.TextureHeight);
    Picture? firstCoat;

    public void Make()
    {
        var meshes = model.ToMeshes(atlas.Uv);
        var pictures = model.Lighting is { } lighting ? Bake(meshes, lighting) : Paint(meshes);
        firstCoat = pictures[0];

        byte[][] coats = [.. pictures.Select(p => p.ToJpeg(Quality))];
        if (coats.Length > 1)
            for (int i = 0; i < coats.Length; i++) Save(coatFolder, $"{model.Name}_{model.Coats[i].Name}.jpg", coats[i]);
        Report(model.Name, meshes, Save("model", model.Name + ".glb", GlbWriter.Write(model.Root, meshes, coats[0])));
    }

    /// <summary>The version for far away wears the same paint, four times smaller.</summary>
    public void MakeFar(Model far)
    {
        var meshes = far.ToMeshes(atlas.Uv);
        Shade.Apply(meshes, far.ShadeReach);
        var file = GlbWriter.Write(far.Root, meshes, firstCoat!.Smaller(4).ToJpeg(Quality));
        Report(far.Name + ", far", meshes, Save("plane_model_lod1", far.Name + ".glb", file));
    }

    /// <summary>The plan view that the cockpit's left screen shows.</summary>
    public void MakeStatusPicture()
    {
        var triangles = Shade.Triangles(model.ToMeshes(atlas.Uv), part => !Shade.IsRemovable(part));
        Save("ui/texture", $"PlaneState_{model.Name}.jpg", PlanView.Draw([.. triangles]).ToJpeg(Quality));
    }

    Picture[] Paint(Dictionary<Part, Mesh> meshes)
    {
        Shade.Apply(meshes, model.ShadeReach);
        var solid = new Openness(Shade.Triangles(meshes, p => !Shade.IsRemovable(p)), model.ShadeReach, rays: 40);
        return new Painter(atlas, solid, model.Weathering).Paint(model.Coats);
    }

    Picture[] Bake(Dictionary<Part, Mesh> meshes, Lighting lighting)
    {
        var baker = new Baker([.. Shade.Triangles(meshes, _ => true)], lighting, model.ShadeReach);
        foreach (var mesh in meshes.Values) baker.Tint(mesh);
        return [baker.Paint(atlas, model.Coats[0])];
    }

    int Save(string folder, string name, byte[] bytes)
    {
        Directory.CreateDirectory(Path.Combine(output, folder));
        File.WriteAllBytes(Path.Combine(output, folder, name), bytes);
        return bytes.Length;
    }

    void Report(string name, Dictionary<Part, Mesh> meshes, int size)
    {
        int triangles = meshes.Values.Sum(m => m.Triangles), vertices = meshes.Values.Sum(m => m.Vertices.Count);
        Console.WriteLine($"{name,-22}{triangles,6} triangles {vertices,6} vertices {size / 1024,5} KB, {atlas.PixelsPerMetre:0} pixels a metre");
    }
}
