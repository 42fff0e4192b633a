using EmojiUI;

namespace QX4.Tests.UI;

public class RichTextTests : WidgetFixture
{
    const string Quad = "<quad size=50 />";

    [Theory]
    [InlineData("hi /05E", $"hi {Quad}", "hi  ")]
    [InlineData("<a href=Plane_101:#FF0000FF>F-1</a> ok", "<color=#FF0000FF>F-1</color> ok", null)]
    [InlineData("<a href=Team_7:#FF000000 url=join>/05E</a>", "<color=blue>/05E</color>", null)]
    [InlineData("<b>x</b>/1001E", $"<b>x</b>{Quad}{Quad}{Quad}", "<b>x</b> ")]
    [InlineData("/9999E/42E", $"/9999E{Quad}", "  ")]
    [InlineData("1 <3 <a href=x:red>y</a>", "1 <3 <color=red>y</color>", null)]
    public void MarkupIsRewrittenForTheEngine(string source, string output, string? translation)
    {
        var text = AddText(source);
        Assert.Equal((output, translation ?? output), (text.m_OutputText, text.GetTranslationSourceText()));
    }

    [Theory]
    [InlineData("a /05E", 5)]
    [InlineData("<b><i>a b</i></b>\n/42E", 16)]
    [InlineData("<a href=x>a\nb</a>\t😀e\u0301/9999E/00E", 0)]
    public void AnEmojiLiesOverItsPlaceholder(string source, int cell)
    {
        var text = AddText(source);
        text.RectTransform.Pivot = Vector2.UnitY;
        var drawn = MeshProbe.On(text);
        Engine.Step();
        var item = Assert.Single(text.WorldObject.GetComponentsInChildren<TextEmojiItem>());
        var placeholder = MeshProbe.BoundsOf(drawn.Stream.Where(vertex => vertex.Color.A == 0));
        AssertNear(OnScreen(text, placeholder.Center), OnScreen(item), 0.1f);
        Assert.Equal((EmojiSetting.GetCell(cell), "EmojiAtlas"), (item.emoji.UvRect, item.emoji.Texture!.Name));
    }

    [Fact]
    public void ItemsAreReusedAnimatedAndParked()
    {
        var text = AddText("/01E/02E");
        (text.text, text.AnchorOffsetYWhenNoEmoji) = ("/1001E", 7);
        var items = text.WorldObject.GetComponentsInChildren<TextEmojiItem>();
        var frames = new HashSet<Sprite>();
        for (var i = 0; i < 150; i++)
        {
            Engine.Step();
            frames.Add(items[0].aniEmoji.Sprite!);
        }

        Assert.Equal((2, 8), (items.Count, frames.Count));
        text.text = "none";
        Engine.Step();
        Assert.All(items, item => Assert.Equal(new Vector2(-5000), RectTransform.Of(item).AnchoredPosition));
        Assert.Equal(7, text.RectTransform.AnchoredPosition.Y);
    }

    [Theory]
    [InlineData("", "a link that wraps")]
    [InlineData(" url=join", "join")]
    public void ATapOnTheSecondLineOfALinkReportsIt(string url, string target)
    {
        var text = AddText($"Some words <a href=Team_7{url}>a link that wraps</a>");
        var taps = new List<(string, string)>();
        text.onHrefClick.AddListener((name, to) => taps.Add((name, to)));
        Click(text, new Vector2(-90, 40));
        Assert.Empty(taps);

        var boxes = text.Links[0].boxes;
        Assert.Equal(2, boxes.Count);
        Click(text, boxes[1].Center);
        Assert.Equal([("Team_7", target)], taps);
        AssertNear(OnScreen(text, boxes[1].Center), OnScreen(EventSystem.Selected!.Transform), 0.1f);
    }

    [Fact]
    public void WhatAnEllipsisCutsIsNeitherShownNorTappable()
    {
        var text = AddText("<a href=a>A link that is far too long</a><a href=b>b</a>/01E");
        text.UseEllipsis = true;
        Engine.Step();
        Assert.InRange(Assert.Single(text.Links[0].boxes).Max.X, 50, 100);
        Assert.Empty(text.Links[1].boxes);
        Assert.Equal(new Vector2(-5000), RectTransform.Of(text.GetComponentInChildren<TextEmojiItem>()!).AnchoredPosition);
    }

    [Fact]
    public void SpritesLieOverTheirPlaceholders()
    {
        var text = Add<ImageText>(text => (text.text, text.Size) = ("<b>Go</b> <sprite name=Icon_Gold /> 1 <sprite name=Missile />", 20), width: 400);
        var drawn = MeshProbe.On(text);
        Engine.Step();
        var placeholders = drawn.Quads.Where(quad => quad[0].Color.A == 0).Select(MeshProbe.BoundsOf).ToList();
        foreach (var (i, height) in new[] { 30f, 60f }.Index())
        {
            AssertNear(placeholders[i].Center - new Vector2(0, 5), text.GetImage(i).RectTransform.AnchoredPosition, 0.1f);
            AssertNear(new Vector2(30, height), text.GetImage(i).RectTransform.SizeDelta);
        }

        text.text = "<sprite name=Star/>";
        Assert.Equal((text.text, false), (text.m_OutputText, text.GetImage(0).Enabled));
    }

    [Fact]
    public void AChatLineIsMeasuredAsItIsShown()
    {
        TextInterceptionMgr.Init(dontDestroy: false);
        var text = AddText("");
        text.Font = Zarn.Loader.FontLoader("Zarn-Regular");
        text.text = "<a href=x>Hello</a> /01E there, all of /02E you pilots";
        var box = TextInterceptionMgr.Inst.GetLinkTextPreferredRectSize(text, text.text, 200);
        AssertNear(new Vector2(202, text.PreferredHeight + 2), box);
    }

    LinkImageText AddText(string source) => Add<LinkImageText>(text => (text.text, text.EmojiSize) = (source, 50));
}
