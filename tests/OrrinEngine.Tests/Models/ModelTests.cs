/*
 * Loads real models and materials from the content and checks what a wrong import would spoil:
 * sides, surfaces, hinges, coats and shaders. The fixture supplies the content folder that a test
 * can write to and the list of logged errors. Load takes an asset by its key, and Instantiate
 * turns it into an object whose parts the tests search by name.
 */
namespace OrrinEngine.Tests;

public class ModelTests : ContentFixture
{
    [Fact]
    public void LeftStaysLeftAndSurfacesFaceOutwards()
    {
        var plane = Engine.Instantiate(Load("model_Cinder"));

        // Checking left, right and the direction along Z together catches a model that was
        // mirrored or turned round, which a check of one axis would let pass.
        Assert.True(plane.Transform.Find("ML0")!.Position.X < -1);
        Assert.True(plane.Transform.Find("MR0")!.Position.X > 1);
        Assert.True(plane.Transform.Find("EM")!.Position.Z < -3);
        foreach (var renderer in plane.GetComponentsInChildren<MeshRenderer>())
            Assert.True(ShareFacingOutwards(renderer.Mesh!) > 0.95f, renderer.Name);
    }

    [Fact]
    public void MovingPartsRestWithoutATurnAndSwingAboutTheirHinge()
    {
        var plane = Engine.Instantiate(Load("model_Monolith"));
        var flap = plane.GetComponentsInChildren<MeshRenderer>().Find(part => part.Name.Contains("_Wing") && part.Name.EndsWith('R'))!;
        // The flap must rest at identity, because the rotation set below replaces the local one
        // and would otherwise wipe out a built-in turn.
        Assert.Equal(Quaternion.Identity, flap.Transform.LocalRotation);
        var atRest = flap.Bounds;

        flap.Transform.LocalEuler = new Vector3(-30, 0, 0);

        // If the part turned about its middle instead, the front edge would rise by about as much
        // as the rear one sinks.
        Assert.Equal(atRest.Max.Y, flap.Bounds.Max.Y, 0.15f); // the hinge stays
        Assert.True(flap.Bounds.Min.Y < atRest.Min.Y - 0.2f); // the rear edge goes down
    }

    [Fact]
    public void ACoatGoesOnNearAndFarModelButNotOnGlass()
    {
        var plane = Engine.Instantiate(Load("plane_prefab_Cinder"));
        var coat = Assets.Load<Material>("plane_material_sd_Cinder_Frost").Asset!;

        Coats.Wear(plane, coat);

        var parts = plane.GetComponentsInChildren<MeshRenderer>();
        // The body is there twice, as near and as far model, and both must wear the coat.
        Assert.Equal(2, parts.Count(part => part.Name == "Cinder_Body" && part.SharedMaterial == coat));
        Assert.DoesNotContain(parts, part => part.Name == "Cinder_Glass" && part.SharedMaterial == coat);
    }

    /// <summary>
    /// The key with JL has a material without a texture, and glass has none either but switches on
    /// the GLASS keyword.
    /// </summary>
    [Theory]
    [InlineData("plane_material_sd_CINDER_EMBER", true, false)]
    [InlineData("plane_material_sd_JL", false, false)]
    [InlineData("glass_scene_CINDER_EMBER_GLASS", false, true)]
    public void SkinsAreMaterialsOfTheSameShader(string key, bool isPainted, bool isGlass)
    {
        var material = Assets.Load<Material>(key).Asset!;
        Assert.Equal(ModelShader.Shader, material.Shader);
        Assert.Equal(isPainted, material.Texture.Exists());
        Assert.Equal(isGlass, material.IsKeywordOn("GLASS"));
    }

    [Fact]
    public void ABrokenFileGivesOneLineAndNothing()
    {
        // Cuts the file off after 9000 bytes, so it starts like a proper model and then breaks
        // off.
        var half = File.ReadAllBytes(Path.Combine(ContentFolder.Package, "model/Tank.glb"))[..9000];
        Write("model/Tank.glb", "");
        File.WriteAllBytes(Path.Combine(Folder, "model/Tank.glb"), half);

        Assert.False(Assets.Load<WorldObject>("model_Tank").Asset.Exists());
        // The second load must fail quietly too: Errors may hold a single line for both.
        Assert.False(Assets.Load<WorldObject>("model_Tank").Asset.Exists());

        Assert.Contains("model/Tank.glb", Assert.Single(Errors));
        // The engine has to go on running after the failed load.
        Engine.Step();
    }

    static WorldObject Load(string key) => Assets.Load<WorldObject>(key).Asset!;

    /// <summary>
    /// Weighs triangles by area, so that a few tiny ones turned the wrong way don't count for much.
    /// The length of the cross product is twice the area, which cancels out in the share.
    /// </summary>
    static float ShareFacingOutwards(Mesh mesh)
    {
        var (facing, all) = (0f, 0f);
        var triangles = mesh.Triangles;
        for (var i = 0; i < triangles.Length; i += 3)
        {
            var a = triangles[i];
            var b = triangles[i + 1];
            var c = triangles[i + 2];
            var side = Vector3.Cross(mesh.Positions[b] - mesh.Positions[a], mesh.Positions[c] - mesh.Positions[a]);
            all += side.Length();
            // The order of the corners gives the side that the triangle faces; it counts as
            // outwards if that agrees with the sum of its three normals.
            if (Vector3.Dot(side, mesh.Normals[a] + mesh.Normals[b] + mesh.Normals[c]) > 0) facing += side.Length();
        }

        return facing / all;
    }
}
