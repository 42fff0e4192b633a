namespace OrrinEngine.Tests;

public class PictureTests
{
    [Fact]
    public void APictureComesBackFromItsFileWithItsLowerLeftCornerFirst()
    {
        var texture = new Texture2D(3, 2);
        texture[0, 0] = new Color32(255, 0, 0);
        texture[2, 1] = new Color32(0, 0, 255, 128);
        var back = Texture2D.Read(texture.EncodePng());
        Assert.Equal(texture.Pixels, back.Pixels);
        Assert.Equal(new Color32(255, 0, 0), back[0, 0]);
    }

    [Fact]
    public void CombinedMeshesKeepTheirFrontsOutside()
    {
        var box = Meshes.Box(Vector3.One);
        var mirrored = Matrix4x4.CreateScale(-1, 1, 1) * Matrix4x4.CreateTranslation(5, 0, 0);
        var both = Mesh.Combine([(box, Matrix4x4.Identity), (box, mirrored)]);
        Assert.Equal(Bounds.At(new Vector3(2.5f, 0, 0), new Vector3(6, 1, 1)), both.Bounds);
        for (var i = 0; i < both.Triangles.Length; i += 3)
        {
            var a = both.Positions[both.Triangles[i]];
            var b = both.Positions[both.Triangles[i + 1]];
            var c = both.Positions[both.Triangles[i + 2]];
            Assert.True(Vector3.Dot(Vector3.Cross(b - a, c - a), both.Normals[both.Triangles[i]]) > 0);
        }
    }

    [Theory]
    [InlineData("#F80", 255, 136, 0, 255)]
    [InlineData("f808", 255, 136, 0, 136)]
    [InlineData("#102030", 16, 32, 48, 255)]
    [InlineData("#10203040", 16, 32, 48, 64)]
    public void ColoursAreReadFromHexText(string text, byte r, byte g, byte b, byte a)
    {
        Color32 color = Color.Parse(text);
        Assert.Equal(new Color32(r, g, b, a), color);
        var hsv = Color.Parse(text).ToHsv();
        Color32 back = Color.FromHsv(hsv.X, hsv.Y, hsv.Z);
        Assert.Equal(color with { A = 255 }, back);
    }

    [Theory]
    [InlineData("")]
    [InlineData("#12345")]
    [InlineData("#GGGGGG")]
    [InlineData("red")]
    public void OtherTextIsNoColour(string text) => Assert.False(Color.TryParse(text, out _));
}
