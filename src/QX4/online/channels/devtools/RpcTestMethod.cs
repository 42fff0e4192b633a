namespace Zarn;

/// <summary>The form of one server method: a field for each parameter, and a button that sends the request.</summary>
/// <remarks>The reply goes to the scripts' profile and, when <see cref="AsyncJsonRPC.ShowLog"/> is on, to the log.</remarks>
public class RpcTestMethod(string file, ServerLogicModuleApi method)
{
    readonly string[] listVal = [.. method.parameters.Select(_ => "")];

    public void DoGUI()
    {
        DebugGui.Label($"{(method.methodComment == "" ? method.methodName : method.methodComment)}:");
        for (var i = 0; i < listVal.Length; i++) listVal[i] = DebugGui.TextField($"{method.parameters[i].name}:", listVal[i]);
        if (DebugGui.Button("发送请求")) Client.Request($"{file}:{method.methodName}", [.. listVal]).Forget();
    }
}
