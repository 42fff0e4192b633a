using Zarn;

namespace QX4.Tests.LuaBridge;

public class ScriptScanTests
{
    [Fact]
    public void ClassesThatScriptsNameAreKept()
    {
        Engine.Reset();
        TestContent.Use(
            ("lua/a.lua", "local planes = CS.Zarn.CfgDataCollection.GetPlaneEtcInfoCfgData()\nlocal log = CS.OrrinEngine.Log"),
            ("lua/b/c.lua", "CS.LunoEnvManager.Inst:Init() -- CS.Nothing.Here, XCS.Zarn.Loader"));

        Assert.Empty(LunoCustomExport.checkLuaCallInterop);
        Host.IsPlaying = false;
        Assert.Equal([typeof(LunoEnvManager), typeof(Log), typeof(CfgDataCollection)], LunoCustomExport.checkLuaCallInterop);
        Assert.Equal("""
            <linker>
                 <assembly fullname="OrrinEngine" preserve="all" />
                 <assembly fullname="QX4" preserve="all" />
            </linker>

            """, LocalFiles.ReadText("link.xml"));

        Assert.Equal([typeof(CfgDataCollection)], LunoCustomExport.LuaScriptsUsedInteropClass("Zarn", checkAll: false));
        Assert.Equal("引用数目:1\n[\"CS.Zarn.CfgDataCollection\"]", LocalFiles.ReadText("LuaCallInterop.json"));
    }
}
