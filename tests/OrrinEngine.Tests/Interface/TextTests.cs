/*
 * Feeds text to one TextGenerator and checks what the layout makes of it: quads, lines, caret
 * places, fitted size and colour. Populate leaves its result on the generator, so a test calls it
 * first and then reads vertices, lines and characters until the next Populate replaces them. Cases
 * start from the shared Settings of size 24 and change them by a "with" copy. xUnit makes a new
 * instance for each case, so the constructor resets the engine and the generator starts fresh.
 */
namespace OrrinEngine.Tests.Interface;

public class TextTests
{
    readonly TextGenerator generator = new();

    public TextTests() => Engine.Reset();

    static TextSettings Settings => new(Fonts.Default, 24);

    /// <summary>
    /// Spaces, line breaks and tabs get no quad, but a no-break space does. Known tags vanish,
    /// while unknown or unopened ones are drawn as plain characters: "a&lt;c&gt; &lt;b" has seven
    /// characters, less one space, so 6. Combining marks join their letter, so N, g and a with two
    /// marks give 3.
    /// </summary>
    [Theory]
    [InlineData("ab", 2)]
    [InlineData("a b\nc\t", 3)]
    [InlineData("a\u00A0b", 3)]
    [InlineData("<b>a</b><i>b</i><size=30>c</size><color=red>d</color><color=#12345678>e</color>", 5)]
    [InlineData("<quad size=30 />a<quad width=2 />", 3)]
    [InlineData("a<c> <b", 6)]
    [InlineData("</b>", 4)]
    [InlineData("Nga\u0302\u0301", 3)]
    [InlineData("", 0)]
    public void OnlyWhatIsSeenHasAQuad(string text, int quads)
    {
        generator.Populate(text, Settings);
        // A quad has four vertices, so the quad count is a quarter of the vertex count.
        Assert.Equal(quads * 4, generator.VertexCount);
    }

    [Fact]
    public void AHugeTextIsCutOff()
    {
        generator.Populate(new string('W', 5_000_000), Settings);
        // Drawing stops at 20,000 quads, which is 80,000 vertices, while the caret list still
        // covers 5,000,000 characters and the end.
        Assert.Equal(20_000 * 4, generator.VertexCount);
        Assert.Equal(5_000_001, generator.Characters.Count); // a caret can stand anywhere
    }

    [Fact]
    public void NoTextFromOutsideBreaksTheOthers()
    {
        InterfaceAtlas.Forget();
        InterfaceAtlas.MakeRoom();
        // The version is taken after the atlas was emptied and made room, so a later difference
        // can come from nothing but the texts below.
        var version = InterfaceAtlas.Version;

        // Sizes that are huge or negative, and half a surrogate pair behind a combining mark, must
        // be taken without an exception and without upsetting the atlas that other texts share.
        foreach (var text in new[] { "<size=4000>W", "<size=1e9>W", "<size=-50>W", "a\u0301\ud83d" }) generator.Populate(text, Settings);

        InterfaceAtlas.MakeRoom();
        Assert.Equal(version, InterfaceAtlas.Version);
    }

    [Fact]
    public void QuadsRunFromTheTopLeftClockwise()
    {
        generator.Populate("H<quad size=30 />", Settings);
        // H owns vertices 0 to 3 and the quad tag 4 to 7. The corners come as top left, top right,
        // bottom right, bottom left, with Y growing upwards.
        foreach (var first in new[] { 0, 4 })
        {
            var corners = Enumerable.Range(first, 4).Select(i => generator.GetVertex(i).Position).ToArray();
            Assert.True(corners[0].X < corners[1].X && corners[0].Y == corners[1].Y);
            Assert.True(corners[1].X == corners[2].X && corners[1].Y > corners[2].Y);
            Assert.True(corners[3].X == corners[0].X && corners[3].Y == corners[2].Y);
        }

        // Vertex 5 is the top right and 7 the bottom left, so their difference is the full size of
        // the quad, 30 by 30.
        Assert.Equal(new Vector3(30, 30, 0), generator.GetVertex(5).Position - generator.GetVertex(7).Position);
    }

    [Theory]
    [InlineData("The quick brown fox jumps over the lazy dog")]
    [InlineData("Скорость наведения пушки при захвате цели")]
    [InlineData("Kéo cần để ngóc mũi máy bay lên trời")]
    [InlineData("接近目标时自动调整速度，直到导弹锁定。")]
    [InlineData("近距離での機関砲の狙いを補助します。")]
    [InlineData("폭발과 초음속 비행 시 화면이 흔들립니다")]
    [InlineData("Averyveryveryverylongwordwithoutanyspace")]
    public void LinesFitTheirWidthInEveryScript(string text)
    {
        const float width = 150;
        // A height of 0 does not keep further lines from being laid out; the width alone decides
        // the breaks.
        generator.Populate(text, Settings with { Extents = new Vector2(width, 0) });

        Assert.InRange(generator.Lines.Count, 2, 5);
        // Glyphs may reach past the edges a little, hence two units of slack on both sides.
        for (var i = 0; i < generator.VertexCount; i++) Assert.InRange(generator.GetVertex(i).Position.X, -2, width + 2);
        // No line may begin with a comma, a full stop or a space. A line can start at the end of
        // the text, where there is no character to look up, so that is tested first.
        Assert.DoesNotContain(generator.Lines, line => line.Start < text.Length && "，。 ".Contains(text[line.Start]));
        // Arguments are evaluated from left to right, so the line count is the one from Populate,
        // read before GetPreferredHeight runs.
        Assert.Equal(Fonts.Default!.LineHeight * 24 * generator.Lines.Count, generator.GetPreferredHeight(text, Settings with { Extents = new Vector2(width, 0) }), 1f);
    }

    /// <summary>
    /// A minus sign stays with its number, whether a space or a Chinese character stands before it.
    /// In "take-off" the hyphen stays on the first line and "off" moves down.
    /// </summary>
    [Theory]
    [InlineData("damage -30%", "-30%")]
    [InlineData("伤害-30%", "-30%")]
    [InlineData("take-off", "off")]
    public void ALineBreaksAfterAHyphenButNotAfterAMinusSign(string text, string secondLine)
    {
        // Two units less than the whole text needs forces one break, as late in the text as the
        // rules allow.
        generator.Populate(text, Settings with { Extents = new Vector2(generator.GetPreferredWidth(text, Settings) - 2, 0) });
        Assert.Equal(secondLine, text[generator.Lines[1].Start..]);
    }

    [Fact]
    public void PreferredWidthIsJustEnoughForOneLine()
    {
        const string text = "Carrier strike 12 450";
        var width = generator.GetPreferredWidth(text, Settings);
        Assert.Equal(1, LinesIn(width));
        // Two units less must already break the line, which shows that the preferred width is not
        // too generous.
        Assert.Equal(2, LinesIn(width - 2));

        int LinesIn(float room)
        {
            generator.Populate(text, Settings with { Extents = new Vector2(room, 0) });
            return generator.Lines.Count;
        }
    }

    [Fact]
    public void BestFitTakesTheLargestSizeThatHasRoom()
    {
        const string text = "a few words that need two or three lines";
        var settings = Settings with { BestFit = true, MinSize = 8, MaxSize = 60, Extents = new Vector2(200, 80), VerticalOverflow = VerticalOverflow.Truncate };
        generator.Populate(text, settings);
        // The range is loose because the exact size depends on the font, but it lies well inside 8
        // to 60, so neither limit was simply taken.
        Assert.InRange(generator.UsedSize, 12, 40);
        Assert.Equal(text.Length, generator.VisibleCharacterCount);

        // With the smallest size raised just above the one that fitted, no permitted size has
        // room, and Truncate drops characters.
        generator.Populate(text, settings with { MinSize = (int)generator.UsedSize + 1 });
        Assert.True(generator.VisibleCharacterCount < text.Length);
    }

    /// <summary>
    /// The last number is an upper bound for the size. The second word would be too wide at 30, so
    /// it shrinks to 15 or less and keeps one line; the third is too wide even at 8, so it is split
    /// over three lines.
    /// </summary>
    [Theory]
    [InlineData("Base", 100, 1, 30)] // all sizes fit
    [InlineData("Basisverteidigung", 100, 1, 15)] // smaller, so that the word stays whole
    [InlineData("Donaudampfschifffahrtsgesellschaft", 100, 3, 30)] // too long for the smallest size
    public void BestFitSplitsAWordOnlyWhenNoSizeKeepsItWhole(string word, float width, int lines, float largest)
    {
        generator.Populate(word, Settings with { BestFit = true, MinSize = 8, MaxSize = 30, Extents = new Vector2(width, 80) });
        Assert.Equal(lines, generator.Lines.Count);
        Assert.InRange(generator.UsedSize, 8, largest);
    }

    /// <summary>
    /// x is the share of the free width that lies left of the text, y the share of the free height
    /// below it. UpperLeft has nothing free on the left and everything below, hence 0 and 1.
    /// </summary>
    [Theory]
    [InlineData(Alignment.UpperLeft, 0, 1)]
    [InlineData(Alignment.MiddleCenter, 0.5f, 0.5f)]
    [InlineData(Alignment.LowerRight, 1, 0)]
    public void AlignmentMovesTheTextInItsRectangle(Alignment alignment, float x, float y)
    {
        var extents = new Vector2(300, 200);
        // The pivot in the middle puts the rectangle from -150 to 150 across and from -100 to 100
        // upwards, which is where the -150 and -100 below come from.
        generator.Populate("HHH", Settings with { Alignment = alignment, Extents = extents, Pivot = new Vector2(0.5f) });
        var all = Enumerable.Range(0, generator.VertexCount).Select(i => generator.GetVertex(i).Position).ToArray();
        var (width, height) = (all.Max(p => p.X) - all.Min(p => p.X), Fonts.Default!.LineHeight * 24);
        Assert.Equal(-150 + (300 - width) * x, all.Min(p => p.X), 3f);
        Assert.Equal(-100 + (200 - height) * y, generator.Lines[0].Top - height, 1f);
        // Vertices sit on whole units vertically, even when centring gives a fraction.
        Assert.All(all, p => Assert.Equal(MathF.Round(p.Y), p.Y));
    }

    [Fact]
    public void CaretsFindEachCharacterOfTheSource()
    {
        // Characters are indexed by source position, tags included: a is 0, the tag takes 1 to 3,
        // b is 4, c is 5, the line break 10 and d 11. One more entry holds the caret behind the
        // last character.
        const string text = "a<b>bc</b>\nd";
        generator.Populate(text, Settings);
        Assert.Equal(text.Length + 1, generator.Characters.Count);
        Assert.Equal(0, generator.Characters[0].X);
        Assert.Equal(generator.Characters[1].X, generator.Characters[4].X); // the tag in between has no width
        Assert.True(generator.Characters[5].X > generator.Characters[4].X);
        Assert.Equal(0, generator.Characters[text.Length - 1].X);
        Assert.Equal(text.Length - 1, generator.Lines[1].Start);

        generator.Populate("ab\n", Settings);
        Assert.Equal(0, generator.Characters[3].X); // the caret goes to the new line
    }

    [Fact]
    public void AColoredPassageFadesWithTheText()
    {
        // The tag gives no alpha, so its colour counts as opaque and takes the alpha of the text:
        // 255 times 0.5 rounds to 128.
        generator.Populate("<color=#FF8000>x</color>", Settings with { Color = Color.White.WithAlpha(0.5f) });
        Assert.Equal(new Color32(255, 128, 0, 128), generator.GetVertex(0).Color);
    }
}
