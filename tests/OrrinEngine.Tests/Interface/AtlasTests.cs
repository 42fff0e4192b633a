/*
 * Checks the shared texture of the interface and the packer that finds places in it. The first two
 * tests put parts on an overlay canvas, step the engine and look up where their pictures went; the
 * last one fills a SkylinePacker directly and keeps its own map of the pixels taken.
 */
namespace OrrinEngine.Tests.Interface;

public class AtlasTests
{
    readonly Canvas canvas;

    public AtlasTests()
    {
        Engine.Reset();
        canvas = new WorldObject("canvas").AddComponent<Canvas>();
        canvas.Mode = CanvasMode.Overlay;
    }

    [Fact]
    public void AfterAllRoomWasUsedEverythingFindsANewPlace()
    {
        var label = canvas.AddGraphic<Text>("label", new Vector2(300, 50));
        label.text = "Ready";
        var hog = canvas.AddGraphic<Text>("hog", new Vector2(900, 600));
        hog.text = "ABCDEFGHIJKLMNOPQRSTUVWXYZ";
        Engine.Step();
        // The version changes when the atlas runs full and starts over. Each new size needs 26 new
        // letters, so the loop gets there; the limit of 400 keeps it from running forever.
        var version = InterfaceAtlas.Version;
        for (var size = 100; InterfaceAtlas.Version == version; size++)
        {
            Assert.True(size < 400, "the atlas never filled up");
            hog.Size = size;
            Engine.Step();
        }

        hog.WorldObject.SetActive(false);
        Engine.Step();
        // A corner of the first letter. Had the label kept its place from before, this would no
        // longer lead to its R.
        var corner = label.GetMesh()[3].Uv0;
        Assert.True(InterfaceAtlas.TryFind(corner, out var key, out _));
        Assert.Equal(Fonts.Default!.GetGlyph('R'), key.Glyph);
    }

    [Fact]
    public void APictureThatIsPaintedOnIsShownAsItIs()
    {
        var texture = new Texture2D(16, 16);
        var image = canvas.AddGraphic<RawImage>("image", new Vector2(16, 16));
        image.Texture = texture;
        Engine.Step();
        Assert.Null(image.Place.OwnTexture);

        texture[3, 3] = new Color32(255, 0, 0);
        Engine.Step();
        // The copy in the atlas would be out of date after each stroke, so the image changes over
        // to the texture itself.
        Assert.Same(texture, image.Place.OwnTexture);
    }

    [Fact]
    public void PicturesNeverOverlap()
    {
        var packer = new SkylinePacker(256, 256);
        // The fixed seed gives the same sizes in each run.
        var random = new RandomSource(7);
        var taken = new bool[256, 256];
        var placed = 0;
        for (var i = 0; i < 300; i++)
        {
            var (width, height) = (random.Range(3, 30), random.Range(3, 30));
            // A picture that finds no room is skipped, as a smaller one may still fit.
            if (!packer.TryPlace(width, height, out var x, out var y)) continue;
            placed += width * height;
            for (var row = y; row < y + height; row++)
                for (var column = x; column < x + width; column++)
                {
                    Assert.False(taken[column, row]);
                    taken[column, row] = true;
                }
        }

        Assert.True(placed > 256 * 256 * 0.75f, $"only {placed} of {256 * 256} pixels used");
    }
}
