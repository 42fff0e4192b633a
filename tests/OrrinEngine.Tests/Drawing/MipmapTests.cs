namespace OrrinEngine.Tests;

public sealed class MipmapTests
{
    [Theory]
    [InlineData(8, 2, "4×1 2×1 1×1")]
    [InlineData(5, 7, "2×3 1×1")]
    [InlineData(1, 1, "")]
    public void LevelsHaveTheSizesThatTheCardExpects(int width, int height, string sizes)
    {
        using var picture = Mipmaps.Add(PixelBuffer<Color32>.Clear(width, height));
        var found = new List<string>();
        for (var level = picture.Smaller; level != null; level = level.Smaller) found.Add($"{level.Width}×{level.Height}");
        Assert.Equal(sizes, string.Join(' ', found));
    }

    [Fact]
    public void NoChannelSpillsIntoAnother()
    {
        using var picture = PixelBuffer<Color32>.Allocate(2, 2);
        picture.All.Fill(new Color32(255, 0, 10, 255));
        picture.All[3] = new Color32(255, 255, 20, 0);
        Assert.Equal(new Color32(255, 64, 13, 191), Mipmaps.Add(picture).Smaller!.All[0]);
    }
}
