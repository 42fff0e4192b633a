namespace Zarn;

/// <summary>Lists the game server's methods and sends test calls. Only available in development builds: P opens it, Escape closes it.</summary>
public class RpcApiTest : SceneBehaviour
{
    static List<ServerLogicModule>? modules;

    WindowLaunchersExt? launchers;
    bool isShow = true;

    /// <summary>The server's methods, from the file named by the setting "dev.apiList".</summary>
    public static List<ServerLogicModule> GetServerLogicModule() =>
        modules ??= Json.To<List<ServerLogicModule>>(File.ReadAllText(Settings.Text("dev.apiList", "Assets/ApiTest/logicApi.json"))) ?? [];

    public void Init()
    {
        launchers = new();
        foreach (var module in GetServerLogicModule())
            foreach (var method in module.methods)
                launchers.Add($"{module.file}.{method.methodName}({method.methodComment})", filter => Fits(module, method, filter), new RpcTestMethod(module.file, method));
    }

    protected override void OnCreated() => Enabled = Host.IsDevelopmentBuild;

    protected override void OnGui()
    {
        if (Input.WasPressed(Key.P))
        {
            isShow = true;
            if (launchers == null) Init();
        }
        else if (Input.WasPressed(Key.Escape))
        {
            isShow = false;
            if (launchers != null) launchers.Opened = null;
        }

        if (isShow) launchers?.DoGUI();
    }

    static bool Fits(ServerLogicModule module, ServerLogicModuleApi method, string filter) =>
        $"{module.file}.{method.methodName}\n{method.methodComment}".ToLowerInvariant().Contains(filter, StringComparison.Ordinal);

    [ResetState]
    static void Reset() => modules = null;
}
