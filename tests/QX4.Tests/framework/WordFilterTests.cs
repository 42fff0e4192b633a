/*
 * Checks the word filter: which spellings of a listed word are masked, and that harmless text
 * passes unchanged. The list and the characters to skip are static state in FilterWordManager, so
 * the engine is reset before each test.
 */
namespace QX4.Tests;

public class WordFilterTests
{
    public WordFilterTests() => Engine.Reset();

    /// <summary>
    /// Case, width, repeated letters and skipped signs do not hide a word, and signs inside it are
    /// masked too: "b-a-d" gives five stars. Latin words must stand alone, so "badge" passes;
    /// Chinese ones need not, and the overlapping 笨蛋 and 蛋糕 in 大笨蛋糕 merge into three stars. Spaces
    /// hide nothing when they part every letter, as in "b a d", but "b ad" passes.
    /// </summary>
    [Theory]
    [InlineData("so bad!", "so ***!")]
    [InlineData("b-a-d", "*****")]
    [InlineData("BaAaD", "*****")]
    [InlineData("ｂａｄ", "***")]
    [InlineData("badge", "badge")]
    [InlineData("a bas", "a bas")]
    [InlineData("bass", "****")]
    [InlineData("Rob's hot, Rob’s hot", "Rob's hot, Rob’s hot")]
    [InlineData("Rob's-hot 's-hot", "Rob's-hot '*****")]
    [InlineData("in 5 s hot, ba'd, b ad, b 'ad", "in 5 s hot, ****, b ad, b 'ad")]
    [InlineData("b a d, b'a'd", "*****, *****")]
    [InlineData("d'bad", "d'***")]
    [InlineData("大笨 蛋!", "大***!")]
    [InlineData("大笨蛋糕", "大***")]
    [InlineData("  ", "  ")]
    public void ListedWordsAreMaskedHoweverTheyAreWritten(string text, string expected)
    {
        // The list mixes both line endings and has a blank line, which must not become a word.
        FilterWordManager.Init("bad\r\n\r\nbass\nshot\n笨蛋\n蛋糕");
        Assert.Equal(expected, FilterWordManager.Filter(text, out var isMasked));
        Assert.Equal((expected != text, expected != text), (isMasked, FilterWordManager.Contain(text)));
    }

    [Fact]
    public void WithoutAListEverythingPasses()
    {
        Assert.Equal("bad", FilterWordManager.Filter("bad"));
        FilterWordManager.Init(null);
        Assert.Equal("bad", FilterWordManager.Filter("bad"));
        // With no characters to skip, the hyphens keep "b-a-d" from matching; setting them later
        // works without another Init.
        FilterWordManager.Init("bad", "");
        Assert.Equal("b-a-d", FilterWordManager.Filter("b-a-d"));
        FilterWordManager.SetSkipWords("-");
        Assert.Equal("*****", FilterWordManager.Filter("b-a-d"));
    }

    [Theory]
    [InlineData("مرحبا", true)]
    [InlineData("hello 你好 привет", false)]
    public void ArabicIsRecognised(string text, bool isArabic) => Assert.Equal(isArabic, FilterWordManager.ContainsArabicCharacters(text));
}
