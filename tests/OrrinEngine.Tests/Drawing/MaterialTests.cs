namespace OrrinEngine.Tests;

public class MaterialTests : ContentFixture
{
    [Fact]
    public void ARendererGetsAMaterialOfItsOwnWhenItAsksForOne()
    {
        var shared = new Material { Color = Color.Red };
        shared.SetMatrix("turn", Matrix4x4.Identity);
        var (one, other) = (new WorldObject().AddComponent<MeshRenderer>(), new WorldObject().AddComponent<MeshRenderer>());
        (one.SharedMaterial, other.SharedMaterial) = (shared, shared);

        one.Material!.Color = Color.Blue;
        one.Material.SetMatrix("turn", default);
        Assert.Equal(Color.Red, other.SharedMaterial!.Color);
        Assert.Equal(Matrix4x4.Identity, shared.Values.GetMatrix("turn"));
        Assert.Equal(Color.Blue, one.SharedMaterial!.Color);
        Assert.Same(one.Material, one.Material);
    }

    [Fact]
    public void KeywordsChooseTheShadersForm()
    {
        var shader = new Shader("Test", "void main() { }", "#if defined(FOG_ON) && !defined(WIRE)\n#endif\n#ifdef FOG_ON\n#endif");
        var off = shader.VariantFor([]);
        Assert.Equal(off, shader.VariantFor(["UNKNOWN"]));
        Assert.Equal(4, new[] { off, shader.VariantFor(["FOG_ON"]), shader.VariantFor(["WIRE"]), shader.VariantFor(["FOG_ON", "WIRE"]) }.Distinct().Count());

        Shader.SetGlobalKeyword("WIRE", true);
        Assert.Equal(shader.VariantFor(["WIRE"]), shader.VariantFor([]));
    }

    [Fact]
    public void FilesDescribeMaterials()
    {
        Write("paint.json", """
            { "is": "Material", "shaderName": "Unlit", "queue": 3100, "blend": "Additive", "color": "#FF000080", "floats": { "_Gloss": 0.5 }, "keywords": ["CUTOUT"] }
            """);
        var material = Assets.Load<Material>("paint").Asset!;
        Assert.Equal(("Unlit", 3100, BlendMode.Additive, 0.5f), (material.Shader.Name, material.Queue, material.Blend, material.GetFloat("_Gloss")));
        Assert.Equal("FF000080", material.Color.ToHex());
        Assert.True(material.IsKeywordOn("CUTOUT"));
    }
}
