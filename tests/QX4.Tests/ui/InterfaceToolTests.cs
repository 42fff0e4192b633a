using System.Reflection;

namespace QX4.Tests.UI;

public class InterfaceToolTests
{
    const string Long = "A very long name of a very long operation";

    public InterfaceToolTests() => Engine.Reset();

    [Theory]
    [InlineData(1, Alignment.MiddleLeft)]
    [InlineData(0.67f, Alignment.MiddleCenter)]
    [InlineData(2, Alignment.MiddleRight)]
    public void ALongLineEndsInDotsInsideItsBox(float scale, Alignment alignment)
    {
        var canvas = new WorldObject("Canvas").AddComponent<Canvas>();
        canvas.ScaleFactor = scale;
        var label = new WorldObject("Label", canvas.Transform).AddComponent<ShownText>();
        label.UseEllipsis = true;
        label.Size = 30;
        label.Alignment = alignment;
        label.RectTransform.SizeDelta = new Vector2(200, 40);

        label.text = "Short";
        Assert.Equal((5, false), (label.Build().VertexCount / 4, label.EllipsisActive));

        label.text = Long;
        var mesh = label.Build();
        var letters = Enumerable.Range(0, mesh.VertexCount).Select(i => mesh[i].Position).Chunk(4).ToList();
        Assert.True(label.EllipsisActive);
        Assert.InRange(letters.Count, 8, Long.Length - 5);
        Assert.InRange(letters.Min(corners => corners[0].X), -100, -90);
        Assert.InRange(letters.Max(corners => corners[2].X), 80, 100.5f);
        Assert.All(letters[^3..], dot => Assert.InRange(dot[0].Y - dot[2].Y, 1, 10));
    }

    [Theory]
    [InlineData(true, 600, 40)] // one line that fits once it is smaller needs no dots
    [InlineData(false, 300, 90)]
    public void BestFitShowsEveryLetter(bool useEllipsis, float width, float height)
    {
        var label = new WorldObject("Label", new WorldObject("Canvas").AddComponent<Canvas>().Transform).AddComponent<ShownText>();
        label.text = Long;
        label.Size = 60;
        label.BestFit = true;
        label.MaxSize = 60;
        label.UseEllipsis = useEllipsis;
        (label.VerticalOverflow, label.RectTransform.SizeDelta) = (VerticalOverflow.Truncate, new Vector2(width, height));
        Assert.Equal((Long.Count(letter => letter != ' '), false), (label.Build().VertexCount / 4, label.EllipsisActive));
        Assert.InRange(label.Generator.UsedSize, 20, 45);
    }

    [Fact]
    public void AnImageRunsByItsOwnPixels()
    {
        var image = new WorldObject("Stripes").AddComponent<Image>();
        image.Sprite = new Sprite(new Texture2D(256, 8));
        var effect = image.WorldObject.AddComponent<ImageScrollEffect>();
        effect.img = image;
        effect.Init();
        Assert.Equal(0.078125f, image.Material!.GetFloat("_ScrollSpeedX"));
    }

    [Fact]
    public void PagesCutTextsBeforeThereIsALabel()
    {
        TextInterceptionMgr.Init(dontDestroy: false);
        var manager = TextInterceptionMgr.Inst!;
        Assert.Equal("Short", manager.InterceptionText("Short", 200f, 30, 0));
        var cut = manager.InterceptionText(Long, 200f, 30, 1);
        Assert.EndsWith("...", cut);
        Assert.StartsWith(cut[..^3], Long);
        Assert.InRange(manager.GetPreferredWidth(cut, 1), 150, 200);
        for (var width = 100f; width < 140; width += 5) Assert.True(manager.InterceptionText(string.Concat(Enumerable.Repeat("𠮷", 20)), width, 30, 0).Length % 2 == 1);
        var box = manager.GetTextPreferredRectSize2("Short", 300, 30, 0, 1);
        Assert.Equal(manager.GetPreferredWidth("Short", 0) + 2, box.X);
    }

    [Theory]
    [InlineData(false, 0, 0.55f)]
    [InlineData(true, 0, 0.45f)]
    [InlineData(false, 60, 0.45f)]
    public void AListIsScrolledToAnItem(bool inverse, float offset, float position)
    {
        var view = new WorldObject("View").AddComponent<ScrollRect>();
        var viewport = new WorldObject("Viewport", view.Transform).AddComponent<RectTransform>();
        viewport.SizeDelta = new Vector2(100, 400);
        var content = new WorldObject("Content", viewport).AddComponent<RectTransform>();
        content.SizeDelta = new Vector2(100, 1000);
        content.WorldObject.AddComponent<VerticalLayoutGroup>().Spacing = 10;
        new WorldObject("Item", content).AddComponent<RectTransform>();
        view.Viewport = viewport;
        view.Content = content;
        view.Horizontal = false;
        Assert.Equal(position, VistaTools.GetScrollViewNormalizedPosition(view, 3, inverse, offset), 0.001f);
    }

    [Fact]
    public void AHeldButtonGivesWayAndSpringsBack()
    {
        var plate = new WorldObject("Button");
        plate.AddComponent<RectTransform>().SizeDelta = new Vector2(320, 80);
        var button = plate.AddComponent<CustomButton>();
        Assert.True(button.IsBigButton);
        var press = (PointerEvent)Activator.CreateInstance(typeof(PointerEvent), BindingFlags.Instance | BindingFlags.NonPublic, null, [0, MouseButton.Left], null)!;
        for (var i = 0; i < 2; i++)
        {
            button.OnPointerDown(press);
            Engine.StepFor(0.3);
            Assert.Equal(button.targetScale, plate.Transform.LocalScale);
            button.OnPointerUp(press);
            Engine.StepFor(0.5);
            Assert.Equal(Vector3.One, plate.Transform.LocalScale);
        }
    }

    sealed class ShownText : CustomText
    {
        public MeshBuilder Build()
        {
            var mesh = new MeshBuilder();
            BuildMesh(mesh);
            return mesh;
        }
    }
}
