using Messegers;
using Zarn;

namespace QX4.Tests.LuaBridge;

public class ScriptHelperTests : IDisposable
{
    readonly ScriptPackage package = new();
    readonly LuaEnv env = LunoEnvManager.Inst.Env;

    public ScriptHelperTests()
    {
        var root = new WorldObject("A");
        env.Set("o", new WorldObject("B", root.Transform));
        env.Run("""
            Z = CS.Zarn
            function same(a, b) if a ~= b then error(tostring(a) .. ' is not ' .. tostring(b), 2) end end
            """);
    }

    public void Dispose() => package.Dispose();

    [Theory]
    [InlineData("o:SetPosition(1, 2, 3) local x, y, z = o:GetPosition() same(x + y * 10 + z * 100, 321) same(select(3, o.Transform:GetPosition()), 3)")]
    [InlineData("CS.WorldObjectExtend.SetPosition(nil, 1, 2, 3) same(CS.TransformExtend.GetPath(nil), '') same(o.Transform:GetPath(), '/A/B')")]
    [InlineData("local x, y, z = o.Transform:LuaTransformPoint(1, 2, 5) same(x, 1) same(y, 2) same(z, 0)")]
    [InlineData("same(o:IsLogicActive(), true) o.Transform.Parent.WorldObject:SetActive(false) same(o.ActiveSelf, true) same(o:IsLogicActive(), false)")]
    [InlineData("same(Z.MiscExt.IsNullObject(nil), true) same(o:IsNull(), false) CS.OrrinEngine.Engine.DestroyNow(o) same(o:IsNull(), true)")]
    [InlineData("local parts = Z.MiscExt.Split('a,,b', ',') same(#parts, 3) same(parts[1], '') same(pcall(Z.MiscExt.Split, 'a', ', '), false)")]
    [InlineData("same(Z.MiscExt.StringFormat('{0}-{1}', 1, 'x'), '1-x')")]
    [InlineData("local phone = Z.RegexPools.PhoneNumberRegex same(phone:IsMatch('13800000000'), true) same(phone:IsMatch('1380000000'), false)")]
    [InlineData("local U = Z.LuaUtils same(U.Str2Char(''), 0) same(U.SubString('abcdef', 2, -1), 'cdef') same(U.SubString('abcdef', 2, 3), 'cde') same(U.GetLength(nil), 0) same(U.GetLength('é'), 1)")]
    [InlineData("local U = Z.LuaUtils same(U.Str_Trim(' a '), 'a') same(U.Str_TrimEnd('xay', { 'x', 'y' }), 'xa') same(U.EndsWith('abC', 'BC', 5), true)")]
    [InlineData("same(Z.PhysicsExt.Raycast_14(CS.System.Numerics.Vector3(0, 0, 0), CS.System.Numerics.Vector3(0, 0, 1), 10, -1), false)")]
    [InlineData("same(Z.PoolManagerUtils.PoolManagerInst_FakeBullet.TotalCount, 0) same(Z.LuaDefine.USE_LUA(), true)")]
    [InlineData("same(pcall(function() CS.OrrinEngine.Engine.Reset() end), false) same(pcall(function() return CS.OrrinEngine.Assets.Package end), false)")]
    [InlineData("local e = o:AddComponent(CS.Lintel.Vista.Effects.OutlineShadow) e:SetOutlineEffectDistance(700, -2) local x, y = e:GetOutlineEffectDistance() same(x, 600) same(y, -2)")]
    [InlineData("local h = o:AddComponent(CS.UIEffect.ImageHalo) h:SetColor(0.25, 0.5, 0.75, 1) local r, g, b, a = h:GetColor() same(r + g + b + a, 2.5)")]
    public void ScriptsWorkWithNumbersAndTexts(string script) => env.Run(script);

    [Fact]
    public void ScriptsAndGameMeetOnTheEventBus()
    {
        env.Run("""
            M = Z.MessengerExt
            heard = ''
            function onScores(scores) heard = heard .. #scores end
            function onHit(damage) heard = heard .. damage end
            M.AddListenerWith_List_Int('Scores', onScores)
            M.AddListener_G1(CS.System.Int32, 'Hit', onHit)
            M.Broadcast('Nobody')
            """);
        Messenger<List<int>>.Broadcast("Scores", [1, 2, 3]);
        Messenger<int>.Broadcast("Hit", 7);
        Assert.Equal("37", env.Get<string>("heard"));

        env.Run("M.RemoveListenerWith_List_Int('Scores', onScores) M.RemoveListener_G1(CS.System.Int32, 'Hit', onHit)");
        Messenger<List<int>>.Broadcast("Scores", [1], MessengerMode.DontRequireListener);
        Assert.Equal("37", env.Get<string>("heard"));

        var damage = 0;
        Messenger<int>.AddListener("Hit", value => damage = value);
        env.Run("M.Broadcast_G1(CS.System.Int32, 'Hit', 9)");
        Assert.Equal(9, damage);
        Assert.Throws<LuaException>(() => env.Run("M.Broadcast_G1(CS.System.String, 'Hit', 'x')"));
    }

    [Fact]
    public void DelayedCallsRunInOrderAndSurviveAFailure()
    {
        env.Run("""
            order = ''
            local function add(text) return function() order = order .. text end end
            CS.RealTimeInvoker.InvokeDelay(add 'a', -5)
            CS.RealTimeInvoker.InvokeDelay(function() error 'broken' end, 0)
            CS.RealTimeInvoker.InvokeDelay(add 'later', 1000)
            local function again() CS.RealTimeInvoker.InvokeDelay(again, 0) end
            again()
            CS.RealTimeInvoker.InvokeDelay(add 'b', 0)
            """);
        Engine.Step();
        Engine.Step();
        Assert.Equal("ab", env.Get<string>("order"));
    }

    [Fact]
    public void AScriptHearsOfAClipsEnd()
    {
        var player = new WorldObject("door").AddComponent<ClipPlayer>();
        player.AddClip(new AnimationClip { Length = 0.05f }, "Open");
        env.Set("door", player);
        const string play = "CS.Extensionstatic.AnimationPlayCallThreeMeth(door, 'Open', true, function() opened = true end)";
        Assert.Throws<LuaException>(() => env.Run(play));

        new WorldObject("runner").AddComponent<Coroutine_Runner>();
        env.Run(play);
        Engine.Step();
        Assert.False(env.Get<bool>("opened"));
        for (var i = 0; i < 6; i++) Engine.Step();
        Assert.True(env.Get<bool>("opened"));
    }

    [Fact]
    public void PatchesEndWithTheirScripts()
    {
        env.Run("CS.OrrinEngine.LuaPatches.Set(Z.LuaUtils, 'GetLength', function(text) return 42 end)");
        Assert.Equal(42, LuaUtils.GetLength(""));
        LunoEnvManager.Inst.Unload();
        Assert.Equal(0, LuaUtils.GetLength(""));
    }
}
