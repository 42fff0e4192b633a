using System.Reflection;
using System.Runtime.CompilerServices;
using Zarn;

namespace QX4.Tests.LuaBridge;

public class ExportTests
{
    public ExportTests() => Engine.Reset();

    static LuaEnv Env => LunoEnvManager.Inst.Env;

    [Fact]
    public void EveryClassIsFoundUnderItsOwnName()
    {
        var all = typeof(Loader).Assembly.GetExportedTypes().Where(type => !type.IsNested).Concat(ZR_LunoGenConfig.Listed);
        Assert.All(all, type => Assert.Equal(type, Env.Get<Type>($"CS.{type.FullName!.Replace('`', '_')}")));
    }

    [Fact]
    public void AScriptHearsMessagesByReplacingTheEmptyMethod()
    {
        Env.Run("CS.OrrinEngine.LuaPatches.Set(CS.GameRuntimeProxy, 'OnLua2CsMessage', function(code, text) heard = code .. text end)");
        GameRuntimeProxy.OnLua2CsMessage(7, "up");
        LunoEnvManager.Inst.Env.Run("assert(heard == '7up')");
    }

    /// <summary>A wrongly woven method would fail only when the game first comes to it.</summary>
    [Fact]
    public void EveryMethodWithAHookCanRun()
    {
        const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;
        foreach (var type in ZR_LunoHotfixConfig.hotfix_v1_1_0.Union(ZR_LunoHotfixConfig.Hotfix_etc))
        {
            var methods = type.GetMembers(Own).OfType<MethodBase>().Where(method => method.GetMethodBody() != null && !method.ContainsGenericParameters).ToList();
            foreach (var method in methods) RuntimeHelpers.PrepareMethod(method.MethodHandle);
            if (!type.IsInterface && methods.Find(method => method.IsPublic) is { } one) LuaPatches.Set(type, one.Name, null);
        }
    }
}
