/*
 * Loads small territory tables from JSON and checks the lookups built on them, and that broken
 * tables throw. The "id" entry names the columns, and the values of each row, split at slashes,
 * follow that order. The loaded table is static and shared, so the engine is reset after each
 * test.
 */
using Zarn;
using static Zarn.TerritoryCfgDataTools;

namespace QX4.Tests.Online;

public sealed class TerritoryTableTests : IDisposable
{
    const string Header = "tag/lv/lnk/c_ocySc/c_sc/trade_city";

    public void Dispose() => Engine.Reset();

    [Fact]
    public void TheTableIsReadAndReplacedAsAWhole()
    {
        Load($$"""{"id":"{{Header}}","101":"3/2/102,103/50/10/1","102":"1/5/101,103,104/7/1/0","103":"1/6/102,,x/1/1"}""");
        Assert.Equal("id = 101,tag = 3,level = 2,linkOthers = [102,103], c_ocySc = 50, c_sc = 10, isTrade = True", GetTerritoryCfgItem(101)!.ToString());
        // Empty or unreadable links become 0 and keep their place: "102,,x" gives 102, 0, 0.
        Assert.Equal([102, 0, 0], GetTerritoryCfgItem(103)!.linkOthers);
        Assert.Equal([true, false, false], GetAllCityId().Select(id => GetTerritoryCfgItem(id)!.isTrade));
        // The cities asked about are left out of their own neighbours, and 103, linked from both,
        // appears once.
        Assert.Equal([103, 104], GetAllAdjacentId([101, 102]));
        Assert.Equal([PlaneCategory.A, PlaneCategory.X, PlaneCategory.None, PlaneCategory.None], new[] { 101, 102, 103, 9 }.Select(GetTerritoryPlaneCategory));
        // 50 + 7, and the unknown city 9 adds nothing.
        Assert.Equal(57, GetSumBasicScore([101, 102, 9]));

        // Here the header comes after its row, orders the columns differently and has no
        // trade_city, which then reads as false. The cities of the first table are gone.
        Load("""{"7":"2//0/0/1","id":"lv/lnk/c_ocySc/c_sc/tag"}""");
        Assert.Equal(("7", false, 1), (string.Join(",", GetAllCityId()), GetTerritoryCfgItem(7)!.isTrade, GetTerritoryCfgItem(7)!.tag));
    }

    /// <summary>
    /// In turn: no object, no header, a missing column, a row that is too short, a level that is no
    /// number and a city id that is none.
    /// </summary>
    [Theory]
    [InlineData("[]")]
    [InlineData("""{"1":"1/1/2/3/4"}""")]
    [InlineData("""{"id":"tag/lv/lnk/c_ocySc","1":"1/1/2/3"}""")]
    [InlineData("""{"id":"tag/lv/lnk/c_ocySc/c_sc","1":"1/1/2/3"}""")]
    [InlineData("""{"id":"tag/lv/lnk/c_ocySc/c_sc","1":"1/x/2/3/4"}""")]
    [InlineData("""{"id":"tag/lv/lnk/c_ocySc/c_sc","x":"1/1/2/3/4"}""")]
    public void ABrokenTableIsReported(string text) => Assert.Throws<FormatException>(() => Load(text));
}
