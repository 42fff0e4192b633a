using System.Runtime.CompilerServices;

namespace QX4.Tests.LuaBridge;

public class ScriptReloadTests
{
    /// <summary>They hold every object that they ever used, and so a whole battle.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void FormerScriptsAreCollected(bool isReset)
    {
        Engine.Reset();
        var former = UseScripts();
        if (isReset) Engine.Reset();
        else LunoEnvManager.Inst.Unload();

        for (var i = 0; i < 5 && former.IsAlive; i++)
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
        }

        Assert.False(former.IsAlive);
    }

    [MethodImpl(MethodImplOptions.NoInlining)] // or the stack would still refer to the environment
    static WeakReference UseScripts()
    {
        LunoEnvManager.Inst.Init();
        Assert.NotNull(ProfileAdapter.LuaSelectPlaneManager);
        return new WeakReference(LunoEnvManager.Inst.Env);
    }
}
