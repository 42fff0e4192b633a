/*
 * Checks the meshes of images and texts, and how canvases lay out, scale, mask and rebuild them.
 * The first tests fill one MeshBuilder directly and measure it with GetArea. The others build a
 * small tree with AddCanvas and AddGraphic, step the engine, and read meshes, rectangles or
 * pointer hits. StreamProbe and CountingGraphic note what the engine does to them. Screen numbers
 * rest on a screen of 1280 x 720 and a canvas of 1920 x 1080, a scale of 2/3.
 */
namespace OrrinEngine.Tests.Interface;

public class GraphicTests
{
    readonly MeshBuilder mesh = new();

    public GraphicTests() => Engine.Reset();

    /// <summary>
    /// The methods up to Vertical start from one of two sides, the round ones from one of four, and
    /// each case runs both ways round.
    /// </summary>
    public static IEnumerable<object[]> Fillings =>
        from method in Enum.GetValues<FillMethod>()
        from origin in Enumerable.Range(0, method <= FillMethod.Vertical ? 2 : 4)
        from clockwise in new[] { true, false }
        select new object[] { method, origin, clockwise };

    [Theory]
    [MemberData(nameof(Fillings))]
    public void AFillingGrowsFromNothingToTheWholeRectangle(FillMethod method, int origin, bool clockwise)
    {
        var last = 0f;
        for (var i = 0; i <= 20; i++)
        {
            mesh.Clear();
            ImageMesh.AddFilled(mesh, new Rect(-50, 10, 200, 100), new Vector4(0, 0, 1, 1), default, method, origin, i / 20f, clockwise);
            var area = GetArea();
            // The rectangle has 200 x 100 = 20000, so half the amount must cover 10000. In between
            // the area only has to grow.
            if (i is 0 or 10 or 20) Assert.Equal(20000 * i / 20f, area, 20f);
            Assert.True(i == 0 || area > last, $"{i}: {area} after {last}");
            last = area;
            // The texture spans the whole rectangle, so each corner's Uv fixes its position: (0.5,
            // 0.5) belongs at (50, 60). A cut picture must not be stretched.
            foreach (var corner in mesh.Corners)
                Assert.Equal(corner.Uv * new Vector2(200, 100) + new Vector2(-50, 10), new Vector2(corner.Position.X, corner.Position.Y));
        }
    }

    [Fact]
    public void BordersKeepTheirSizeAndTilesFillTheRest()
    {
        var sprite = new Sprite(new Texture2D(30, 30), border: new Vector4(10, 10, 10, 10));
        ImageMesh.AddSliced(mesh, new Rect(0, 0, 105, 80), new Vector4(10), sprite, default, fillCenter: true);
        Assert.Equal(9 * 4, mesh.VertexCount);
        Assert.Equal(105 * 80, GetArea(), 1f);
        // The third corner of the first piece, where the lower left border ends: 10 x 10, however
        // large the image is.
        Assert.Equal(new Vector3(10, 10, 0), mesh[2].Position);

        mesh.Clear();
        ImageMesh.AddTiled(mesh, new Rect(0, 0, 105, 80), new Vector4(10), sprite, pixelsPerUnit: 1, default, fillCenter: true);
        Assert.Equal(105 * 80, GetArea(), 1f);
        // Inside the borders 85 x 60 is left for tiles of 10 x 10, which makes 9 columns, the last
        // one cut, and 6 rows. Add 9 for each of two edges, 6 for each of the other two and 4
        // corners: 88 pieces of four vertices.
        Assert.Equal((9 * 6 + 2 * 9 + 2 * 6 + 4) * 4, mesh.VertexCount);
    }

    [Fact]
    public void EffectsGetSixVerticesAQuadInTheOrderOfTheComponents()
    {
        var image = AddCanvas().AddGraphic<Image>("image", new Vector2(100, 50));
        var shadow = image.WorldObject.AddComponent<Shadow>();
        (shadow.EffectDistance, shadow.EffectColor) = (new Vector2(3, -3), Color.Black);
        // Added after the shadow, so it sees the mesh with the shadow already in it.
        var probe = image.WorldObject.AddComponent<StreamProbe>();
        image.GetMesh();

        Vector2[] quad = [new(-50, -25), new(-50, 25), new(50, 25), new(50, 25), new(50, -25), new(-50, -25)];
        // The shadow's copy comes first because what comes later is drawn on top.
        Assert.Equal(quad.Select(p => p + new Vector2(3, -3)).Concat(quad), probe.Seen.Select(v => new Vector2(v.Position.X, v.Position.Y)));
        Assert.Equal(new Color32(0, 0, 0), probe.Seen[0].Color);
        Assert.Equal(new Color32(255, 255, 255), probe.Seen[6].Color);

        shadow.Enabled = false;
        image.GetMesh();
        Assert.Equal(6, probe.Seen.Count);
    }

    [Fact]
    public void AnOutlineIsAWiderLetterBehindEachLetter()
    {
        var text = AddCanvas().AddGraphic<Text>("text", new Vector2(300, 50));
        text.text = "A b";
        // Takes the mesh apart into triangles and puts it back before the outline gets it, so the
        // outline must still find whole letters afterwards.
        text.WorldObject.AddComponent<StreamProbe>().PutsBack = true;
        text.WorldObject.AddComponent<Outline>().EffectDistance = new Vector2(2);
        var made = text.GetMesh();

        // The space has no quad, so there are two letters and two outlines.
        Assert.Equal(4 * 4, made.VertexCount);
        // A quad has six indices. Both outlines come first, so index 12 begins the third quad, the
        // A itself.
        var (behind, letter) = (made[made.Indices[0]].Position, made[made.Indices[12]].Position);
        // The first corner is the upper left one, so a wider outline lies further left and higher.
        Assert.InRange(letter.X - behind.X, 1, 4);
        Assert.InRange(behind.Y - letter.Y, 1, 4);
    }

    [Fact]
    public void PartsProjectThroughTheirCanvasCamera()
    {
        var canvas = AddCanvas();
        // A camera that is turned on all axes shows whether the canvas really follows it.
        canvas.Camera!.Transform.SetPose(new Vector3(100, 50, -20), Mathx.Euler(10, 70, 20));
        canvas.Camera.FieldOfView = 35;
        Engine.Step();
        Assert.Equal(new Vector2(1920, 1080), canvas.RectTransform.Rect.Size);
        var part = canvas.AddGraphic<Image>("part", new Vector2(10, 10));
        part.RectTransform.AnchorMin = part.RectTransform.AnchorMax = Vector2.One;
        part.RectTransform.AnchoredPosition = new Vector2(-96, -108);

        var pixel = canvas.Camera.WorldToScreenPoint(part.Transform.Position);
        // The part hangs 96 x 108 units from the upper right corner; times 2/3 that is 64 x 72
        // pixels.
        Assert.Equal(1280 - 64, pixel.X, 0.1f);
        Assert.Equal(720 - 72, pixel.Y, 0.1f);
        Assert.Equal(canvas.Distance, pixel.Z, 0.1f);
        Assert.True(part.Raycast(new Vector2(pixel.X, pixel.Y), canvas.Camera));
        // The part is 10 units wide, about 6.7 pixels, so 5 pixels from its middle is already
        // outside.
        Assert.False(part.Raycast(new Vector2(pixel.X + 5, pixel.Y), canvas.Camera));
    }

    /// <summary>
    /// A match of 1 goes by height alone and 0 by width alone: 2560 / 1920 is 1.3333, and 960 /
    /// 1920 is 0.5.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, 1, 1)]
    [InlineData(2560, 1080, 1, 1)]
    [InlineData(2560, 1080, 0, 1.3333f)]
    [InlineData(960, 1080, 0, 0.5f)]
    public void TheCanvasScalesWithTheScreenAndLettersStaySharp(int width, int height, float match, float scale)
    {
        var canvas = AddCanvas();
        canvas.GetComponent<CanvasScaler>()!.Match = match;
        var text = canvas.AddGraphic<Text>("text", new Vector2(300, 50));
        text.text = "H";
        Engine.Step();
        Screen.SetResolution(width, height);
        Engine.Step();

        Assert.Equal(scale, canvas.ScaleFactor, 0.001f);
        Assert.Equal(width / scale, canvas.RectTransform.Rect.Width, 0.5f);
        Assert.True(InterfaceAtlas.TryFind(text.GetMesh()[3].Uv0, out var letter, out _));
        // Letters are drawn at the size they have on the screen, so a new resolution needs new
        // ones in the atlas.
        Assert.Equal(text.Size * scale, letter.Pixels, 0.2f);
    }

    [Fact]
    public void GroupsAndMasksLetPointersThrough()
    {
        var canvas = AddCanvas();
        var window = canvas.AddGraphic<Image>("window", new Vector2(100, 100));
        var part = window.AddGraphic<Image>("part", new Vector2(300, 300));
        Engine.Step();
        // 80 pixels from the middle are 120 units: beyond the window's half width of 50, but
        // within the part's 150.
        var (inside, outside) = (new Vector2(640, 360), new Vector2(720, 360));
        Assert.True(part.Raycast(outside, canvas.Camera));

        window.WorldObject.AddComponent<RectMask>();
        Assert.False(part.Raycast(outside, canvas.Camera));
        Assert.True(part.Raycast(inside, canvas.Camera));

        canvas.WorldObject.AddComponent<CanvasGroup>().BlocksRaycasts = false;
        Assert.False(part.Raycast(inside, canvas.Camera));
        // Cuts the window off from the canvas's closed group; its own group lets rays hit.
        window.WorldObject.AddComponent<CanvasGroup>().IgnoreParentGroups = true;
        Assert.True(part.Raycast(inside, canvas.Camera));
    }

    [Fact]
    public void AMeshMayBringInNewPartsWhileItIsMade()
    {
        var canvas = AddCanvas();
        var part = canvas.AddGraphic<CountingGraphic>("part", new Vector2(50, 50));
        var last = canvas.AddGraphic<CountingGraphic>("last", new Vector2(50, 50));
        // Adds a graphic and asks for the list while the canvas is still building. The part after
        // this one must neither be skipped nor built twice.
        part.OnBuilt = () =>
        {
            part.AddGraphic<Image>("new", new Vector2(10, 10));
            _ = canvas.Graphics.Count;
        };
        Engine.Step();
        Assert.Equal((1, 1), (part.Built, last.Built));
        Assert.Equal(3, canvas.Graphics.Count);
    }

    [Fact]
    public void ParkedPartsCostNoMesh()
    {
        var part = AddCanvas().AddGraphic<CountingGraphic>("part", new Vector2(50, 50));
        // So far outside the canvas that it cannot be seen. Even marking it dirty must not build
        // it there.
        part.Transform.LocalPosition = new Vector3(0, -200000, 100);
        Engine.Step();
        part.MarkVerticesDirty();
        Engine.Step();
        Assert.Equal(0, part.Built);

        part.Transform.LocalPosition = Vector3.Zero;
        // Back in view, it makes up for the mesh it was spared, once and not again in the second
        // step.
        Engine.Step();
        Engine.Step();
        Assert.Equal(1, part.Built);
    }

    [Fact]
    public void ACanvasBelowAnotherBelongsToItAndHidesItsPartsWhenSwitchedOff()
    {
        var outer = AddCanvas();
        var inner = new WorldObject("inner").AddComponent<Canvas>();
        inner.AddGraphic<Image>("part", new Vector2(10, 10));
        // All holds only canvases without another above them. Once inner is below outer, it drops
        // out and its parts count as outer's.
        Assert.Equal([outer, inner], Canvas.All);

        inner.Transform.SetParent(outer.Transform, keepWorld: false);
        Assert.Equal([outer], Canvas.All);
        Assert.Single(outer.Graphics);
        inner.Enabled = false;
        Assert.Empty(outer.Graphics);
    }

    [Fact]
    public void ARectangleTellsWhenItsSizeChanges()
    {
        var outer = AddCanvas().AddGraphic<Image>("outer", new Vector2(100, 100));
        var inner = outer.AddGraphic<CountingGraphic>("inner", new Vector2(0, 0));
        var fixedPart = outer.AddGraphic<CountingGraphic>("fixed", new Vector2(20, 20));
        (inner.RectTransform.AnchorMin, inner.RectTransform.AnchorMax) = (Vector2.Zero, Vector2.One);
        // Setting up has already caused calls, which must not count.
        inner.Resized = fixedPart.Resized = 0;

        outer.RectTransform.SizeDelta = new Vector2(200, 100);
        outer.RectTransform.AnchoredPosition = new Vector2(5, 5);
        // Only the new size is told, and only to inner; moving outer changes no size.
        Assert.Equal((1, 0), (inner.Resized, fixedPart.Resized));
    }

    [Fact]
    public void ASteadyFrameAllocatesNothing()
    {
        var canvas = AddCanvas();
        for (var i = 0; i < 50; i++)
        {
            canvas.AddGraphic<Image>("image", new Vector2(100, 100));
            canvas.AddGraphic<Text>("text", new Vector2(100, 100)).text = "Ready";
        }

        var moving = canvas.AddGraphic<Text>("moving", new Vector2(300, 100));
        // Made beforehand, so that the texts do not count as garbage of the frame.
        string[] texts = ["FL 120", "FL 125"];
        // Lets buffers and the atlas grow to their final size before anything is measured.
        for (var i = 0; i < 20; i++) Step(i);
        Assert.InRange(Garbage.Of(() =>
        {
            for (var i = 0; i < 100; i++) Step(i);
        }), 0, 1000);

        void Step(int i)
        {
            moving.text = texts[i % 2];
            moving.RectTransform.AnchoredPosition = new Vector2(i % 10, 0);
            Engine.Step();
        }
    }

    static Canvas AddCanvas()
    {
        var canvas = new WorldObject("canvas").AddComponent<Canvas>();
        canvas.Camera = new WorldObject("camera").AddComponent<Camera>();
        canvas.WorldObject.AddComponent<CanvasScaler>();
        return canvas;
    }

    /// <summary>
    /// Sums half the cross product of each triangle, whichever way it turns. Overlaps count twice
    /// and gaps not at all, so a sum equal to the rectangle speaks for a full cover.
    /// </summary>
    float GetArea()
    {
        var area = 0f;
        for (var i = 0; i < mesh.IndexCount; i += 3)
        {
            var a = mesh[mesh.Indices[i]].Position;
            var b = mesh[mesh.Indices[i + 1]].Position;
            var c = mesh[mesh.Indices[i + 2]].Position;
            area += MathF.Abs(Vector3.Cross(b - a, c - a).Z) / 2;
        }

        return area;
    }

    sealed class StreamProbe : MeshEffect
    {
        public List<UiVertex> Seen { get; } = [];

        public bool PutsBack { get; set; }

        /// <summary>
        /// Keeps only the latest mesh, as three vertices for each triangle, and leaves it unchanged
        /// unless PutsBack is set.
        /// </summary>
        public override void ModifyMesh(MeshBuilder mesh)
        {
            Seen.Clear();
            mesh.GetTriangles(Seen);
            if (PutsBack) mesh.SetTriangles(Seen);
        }
    }

    sealed class CountingGraphic : Graphic
    {
        public int Built { get; private set; }

        public int Resized { get; set; }

        public Action? OnBuilt { get; set; }

        /// <summary>
        /// Adds no vertices; only the number of calls matters.
        /// </summary>
        protected override void BuildMesh(MeshBuilder mesh)
        {
            Built++;
            OnBuilt?.Invoke();
        }

        protected internal override void OnRectChanged()
        {
            base.OnRectChanged();
            Resized++;
        }
    }
}

static class PartsForTests
{
    /// <summary>
    /// The RectTransform comes before the graphic, so that the graphic finds its size. SizeDelta is
    /// the whole size only while the anchors lie together.
    /// </summary>
    public static T AddGraphic<T>(this Component parent, string name, Vector2 size) where T : Graphic
    {
        var rect = new WorldObject(name, parent.Transform).AddComponent<RectTransform>();
        rect.SizeDelta = size;
        return rect.WorldObject.AddComponent<T>();
    }
}
