/*
 * Loads item tables straight from text and checks the step lookup for coats and the refusal of
 * incomplete tables.
 */
using Zarn;

namespace QX4.Tests;

public class ItemTableTests
{
    public ItemTableTests() => Engine.Reset();

    /// <summary>
    /// A score below the first step gives 0, and 299 still takes step 100.
    /// </summary>
    [Theory]
    [InlineData(-5, 0)]
    [InlineData(0, 0.01f)]
    [InlineData(299, 0.02f)]
    [InlineData(1000, 0.05f)]
    public void CoatsAreWorthTheHighestStepTheyReach(int score, float buff)
    {
        var table = new CoatCollectionCfgData();
        table.LoadConfig("""{ "0": { "buffVal": 0.01 }, "100": { "buffVal": "0.02" }, "300": { "buffVal": 0.05 } }""");
        Assert.Equal(buff, table.GetBuffVal(score));
    }

    /// <summary>
    /// The holes are a null value, an emoji id used by two packages and a package without a list.
    /// </summary>
    [Theory]
    [InlineData(typeof(CoatCollectionCfgData), """{ "0": { "buffVal": null } }""")]
    [InlineData(typeof(EmojiPackageCfgData), """{ "a": { "emjList": [{ "id": 1 }] }, "b": { "emjList": [{ "id": 1 }] } }""")]
    [InlineData(typeof(EmojiPackageCfgData), """{ "a": { } }""")]
    public void ATableWithAHoleIsRefused(Type table, string text) =>
        Assert.ThrowsAny<Exception>(() => ((TextCfgData)Activator.CreateInstance(table)!).LoadConfig(text));
}
