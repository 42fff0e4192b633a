/*
 * Guards the border between Lua scripts and the C# code: which types scripts can name, what they
 * may read or write, and which methods they can replace. Most tests run a snippet in the Lua
 * environment of LunoEnvManager and look at the error or at a global the snippet set. The others
 * use reflection over the export and hotfix lists, so a type added there is checked without
 * further work. The engine is reset before each test.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using Zarn;
using Zarn.Varnel;

namespace QX4.Tests.LuaBridge;

public class ExportTests
{
    public ExportTests() => Engine.Reset();

    /// <summary>
    /// Looked up on each use, so a test gets the environment that is current after the reset.
    /// </summary>
    static LuaEnv Env => LunoEnvManager.Inst.Env;

    [Fact]
    public void EveryClassIsFoundUnderItsOwnName()
    {
        // Covers public top-level types not marked NotForScripts, plus the listed ones. The
        // backtick of a generic type becomes an underscore, since Lua names cannot contain it:
        // UiEvent`1 is reached as UiEvent_1.
        var all = typeof(Loader).Assembly.GetExportedTypes().Where(type => !type.IsNested && !type.IsDefined(typeof(NotForScriptsAttribute))).Concat(ZR_LunoGenConfig.Listed);
        Assert.All(all, type => Assert.Equal(type, Env.Get<Type>($"CS.{type.FullName!.Replace('`', '_')}")));
    }

    [Fact]
    public void AScriptHearsMessagesByReplacingTheEmptyMethod()
    {
        // The script function replaces the body of the C# method. It has no return value to check,
        // so it joins 7 and "up" into the global heard.
        Env.Run("CS.OrrinEngine.LuaPatches.Set(CS.GameRuntimeProxy, 'OnLua2CsMessage', function(code, text) heard = code .. text end)");
        GameRuntimeProxy.OnLua2CsMessage(7, "up");
        LunoEnvManager.Inst.Env.Run("assert(heard == '7up')");
    }

    /// <summary>Before adding a type here, check that none of its members takes a file path or gives away a secret.</summary>
    [Fact]
    public void TheEngineToolsThatScriptsCanNameAreTheseAndNoMore()
    {
        const string Expected = """
            AnimationCurve Assets Bounds Coats Color Color32 DebugGui DropdownOption Easing Engine EventSystem Frames Gradient Host
            HttpRequest Input Json Keyframe Layers LayoutRebuilder LocalFiles Log LuaPatches LuaTable Mathx Physics PointerEvent Preferences
            Quality Ray RayHit Rect RectOffset Rng Scene Scenes Screen Sequence StateColors StateSprites TextGenerator TextSettings Time Tween
            TweenSettings Tweens UiEvent UiEvent`1 Wait WaitRealSeconds WaitSeconds WaitUntil
            """;
        // Enums and types derived from EngineObject are not compared, so adding one of those does
        // not change the expected list. Names are sorted by character code.
        var tools = ZR_LunoGenConfig.Classes.Types.Where(type => type.Assembly == typeof(Engine).Assembly && !type.IsEnum && !type.IsAssignableTo(typeof(EngineObject)));
        Assert.Equal(Expected.Split([' ', '\n']), tools.Select(type => type.Name).Order(StringComparer.Ordinal));
    }

    /// <summary>
    /// The second value is a piece of the expected error and tells where the script is stopped: a
    /// property it cannot set, a member it cannot see, or a path rejected when the call runs.
    /// </summary>
    [Theory]
    [InlineData("CS.OrrinEngine.Host.DataFolder = outside", "to write to")]
    [InlineData("CS.OrrinEngine.Host.set_DataFolder(outside)", "no member")]
    [InlineData("CS.OrrinEngine.Host.AppId = '../..'", "to write to")]
    [InlineData("CS.OrrinEngine.HttpRequest('http://127.0.0.1').SaveTo = outside", "to write to")]
    [InlineData("CS.OrrinEngine.LocalFiles.ReadText(outside)", "no file name below")]
    [InlineData("CS.FileHashUtils.MD5File(outside)", "no file name below")]
    [InlineData("CS.PersistentDataUtils.FileExists(outside, 'a')", "no member")]
    [InlineData("CS.Zarn.StreamingAssetsHelper.FileExists('DefaultPackage', outside)", "no file name below")]
    [InlineData("CS.Zarn.ResourcePackageUtils.DefaultPackage:GetType()('mine', 1, nil, outside)", "attempt to call")]
    public void ScriptsReachNoFileOutsideTheDataFolder(string script, string refusal)
    {
        // An absolute path in the temp folder, handed over as a global so that the snippets need
        // no escaping.
        Env.Set("outside", Path.Combine(Path.GetTempPath(), "outside"));
        Assert.Contains(refusal, Assert.Throws<LuaException>(() => Env.Run(script)).Message);
    }

    /// <summary>
    /// The rows try the session fields of a login reply, the key file by several readers and in
    /// another letter case, overwriting that file, and the settings asset.
    /// </summary>
    [Theory]
    [InlineData("return CS.OrrinEngine.Json.From(CS.Zarn.Varnel.LoginResult, reply)")]
    [InlineData("return CS.Zarn.Varnel.SDKPayResult(reply).Data")]
    [InlineData("return reply.Data.SessionToken")]
    [InlineData("return reply.Data.ThirdPartAccountId")]
    [InlineData("return CS.OrrinEngine.LocalFiles.ReadText('protected-text.key')")]
    [InlineData("return CS.OrrinEngine.LocalFiles.ReadText('Protected-Text.KEY')")]
    [InlineData("return CS.Zarn.TextFileHelper.ReadTextFromFile('protected-text.key')")]
    [InlineData("CS.PersistentDataUtils.SaveData('protected-text.key', 'known')")]
    [InlineData("return CS.OrrinEngine.Assets.BuiltIn(CS.OrrinEngine.TextAsset, 'settings').Text")]
    [InlineData("return CS.OrrinEngine.Assets.Load(CS.OrrinEngine.TextAsset, 'settings').Asset.Text")]
    public void ScriptsReachNoSessionAndNoKey(string script)
    {
        // The key file and the login reply hold the same word, so one check below covers both.
        KeyFiles.Write("protected-text", "secret"u8);
        Env.Set("reply", new LoginResult { Data = new LoginData { SessionToken = "secret", ThirdPartAccountId = "secret" } });
        string? found = null;
        // The wrapper turns the snippet's return value into the global found. Errors are swallowed
        // on purpose: a refusal and an empty answer both count as success, and only a leaked value
        // fails.
        Record.Exception(() => Env.Run($"found = (function() {script} end)()"));
        found = Env.Get<string>("found");
        Assert.DoesNotContain("secret", found ?? "");
        Assert.DoesNotContain("com.zarnapps", found ?? ""); // from the settings
        // The key must also be unchanged, which matters for the row that tries to write 'known'
        // over it.
        Assert.Equal("secret"u8, KeyFiles.Read("protected-text")!);
    }

    /// <summary>
    /// The counterpart of the test above: hiding members must not take away the values that scripts
    /// use. Params is a C# array, so Lua reads it from index 0.
    /// </summary>
    [Theory]
    [InlineData("pay.Data", "paid")]
    [InlineData("verified.Session", "proof")]
    [InlineData("message.Action .. message.Params[0]", "shared1")]
    public void ScriptsGetWhatTheyGoOnWith(string value, string expected)
    {
        Env.Set("pay", new SDKPayResult("paid"));
        Env.Set("verified", new SessionResult { Session = "proof" });
        Env.Set("message", new VarnelBindingHelper.CallbackData { Action = "shared", Params = ["1"] });
        Env.Run($"value = {value}");
        Assert.Equal(expected, Env.Get<string>("value"));
    }

    /// <summary>A wrongly woven method would fail only when the game first comes to it.</summary>
    [Fact]
    public void EveryMethodWithAHookCanRun()
    {
        const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;
        // Union visits a type found in both lists only once.
        foreach (var type in ZR_LunoHotfixConfig.hotfix_v1_1_0.Union(ZR_LunoHotfixConfig.Hotfix_etc))
        {
            // Methods without a body, or with open type parameters, cannot be compiled on their
            // own and are left out.
            var methods = type.GetMembers(Own).OfType<MethodBase>().Where(method => method.GetMethodBody() != null && !method.ContainsGenericParameters).ToList();
            // Forces compilation now, so that invalid code in a body fails here without running
            // the method.
            foreach (var method in methods) RuntimeHelpers.PrepareMethod(method.MethodHandle);
            // Types hidden from scripts are still compiled above, but cannot be patched by them.
            if (type.IsInterface || type.IsDefined(typeof(NotForScriptsAttribute))) continue;
            // Names are matched by their ending, so the get_ and set_ methods of a hidden property
            // are skipped along with it.
            var hidden = type.GetMembers(Own).Where(member => member.IsDefined(typeof(NotForScriptsAttribute))).Select(member => member.Name).ToList();
            // One visible public method per type is enough to show that the type accepts a patch;
            // null supplies no replacement.
            if (methods.Find(method => method.IsPublic && !hidden.Exists(method.Name.EndsWith)) is { } one) LuaPatches.Set(type, one.Name, null);
        }
    }
}
