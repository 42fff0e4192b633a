/*
 * Checks how CfgDataCollection keeps its tables: the first request loads one, later requests
 * return the same object, and unloading or reloading makes the next request build a new one. The
 * constructor supplies the files the tests need.
 */
using Zarn;

namespace QX4.Tests;

public class ConfigRegistryTests
{
    public ConfigRegistryTests()
    {
        Engine.Reset();
        TestContent.Use(
            ("config/miscCfg.json", """{ "PlaneSpeedDisplayScale": 7.2 }"""),
            ("config/aiMoveStateParam.json", """{ "far_rightHorizIn": {} }"""), ("config/aiMoveStateWeight.json", "{}"));
    }

    [Fact]
    public void ATableIsReadOnceUntilItIsForgotten()
    {
        var first = CfgDataCollection.GetMiscCfgData();
        Assert.Equal(7.2f, first.PlaneSpeedDisplayScale);
        Assert.Same(first, CfgDataCollection.GetMiscCfgData());

        CfgDataCollection.UnloadSelectCfg(["other", "miscCfg"]);
        var second = CfgDataCollection.GetMiscCfgData();
        Assert.NotSame(first, second);

        CfgDataCollection.ReloadAll();
        Assert.NotSame(second, CfgDataCollection.GetMiscCfgData());
    }

    [Fact]
    public void ATableOfSeveralFilesIsForgottenByAnyOfThem()
    {
        var moves = CfgDataCollection.GetAIMoveStateParamCfgData();
        CfgDataCollection.UnloadSelectCfg([""]);
        CfgDataCollection.UnloadSelectCfg(null);
        Assert.Same(moves, CfgDataCollection.GetAIMoveStateParamCfgData());

        // The manoeuvre table also depends on aiEtcParam, so that name drops it even though no
        // such file is supplied here. An empty name and null drop nothing.
        CfgDataCollection.UnloadSelectCfg(["aiEtcParam"]);
        Assert.NotSame(moves, CfgDataCollection.GetAIMoveStateParamCfgData());
    }

    [Fact]
    public void ABrokenTableFailsOnceAndKeepsWhatCameBefore()
    {
        TestContent.Use(("config/aiGradeParam.json", AiTableTests.Grades("1", "x")));
        // Row "x" fails after row "1" was stored. The half-filled table stays registered, so the
        // second request returns it without an exception.
        Assert.Throws<FormatException>(() => CfgDataCollection.GetAiGradeParamCfgData());
        Assert.Equal([1], CfgDataCollection.GetAiGradeParamCfgData().DataDic.Keys);
    }
}
