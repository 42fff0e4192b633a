/*
 * Answers the game's native calls from tables of delegates instead of a Java runtime. The
 * constructor builds one JavaObject per class; PlugIn then makes this the Java side, and Call,
 * CallStatic and Create look up the member by name and run it. Operations that a plugin answers
 * later go through Start to Answer, which waits for Decide, does the work in Succeed and sends the
 * result under the caller's index. The game must have registered a receiver by then, since all
 * results go to that name.
 */
using System.Text.Json.Nodes;
using Servers.Sdk;
using Zarn.GameFramework;
using Zarn.Varnel;
using static Phones.JavaObject;

namespace Phones;

/// <summary>
/// The Java side of a phone on which the game was installed from a channel. Plug it in before the game's first native call. Its channel
/// accounts and payments are real to the account server that it is given.
/// </summary>
public sealed partial class SimulatedPhone : JavaSide
{
    const string Package = "com.zarnapps.varnel.";

    readonly SdkServer server;
    readonly Dictionary<string, JavaObject> classes;
    /// <summary>
    /// The name that the game gave to registerResultCallback; empty until then.
    /// </summary>
    string receiver = "";

    public SimulatedPhone(SdkServer server, Channel channel)
    {
        this.server = server;
        // Channel must be set before the classes are described, since the plugins and the activity
        // read it while they are built.
        Channel = channel;
        Manifest = new() { [GameConfig.ChannelIdKey] = channel.Id };
        // Throws if two descriptions use the same class name.
        classes = DescribeClasses().ToDictionary(described => described.ClassName);
    }

    public Channel Channel { get; }

    /// <summary>The player's account at the channel.</summary>
    public string AccountId { get; set; } = "channel-player";

    /// <summary>
    /// Decides how a call to a plugin ends, by plugin and method, such as "HuaweiPay" and "pay". It ends when the task does. Everything succeeds at
    /// once unless set.
    /// </summary>
    public Func<string, string, Task<Outcome>> Decide { get; set; } = (_, _) => Task.FromResult(Outcome.Succeeds);

    /// <summary>Every Java method that was called, as "Class.method(arguments)".</summary>
    public List<string> Calls { get; } = [];

    /// <summary>Entries of the application's manifest.</summary>
    public Dictionary<string, string> Manifest { get; }

    /// <summary>What the player has allowed the game, such as "android.permission.RECORD_AUDIO".</summary>
    public HashSet<string> Permissions { get; } = [];

    /// <summary>Makes this process the phone.</summary>
    public void PlugIn() => (Host.System, Host.Java) = (HostSystem.Android, this);

    public override object? Call(object target, string method, params object?[] args) => Run((JavaObject)target, method, args);

    public override object? CallStatic(string className, string method, params object?[] args) => Run(ClassOf(className), method, args);

    /// <summary>
    /// Fields are stored as delegates too, and are run without arguments. Reading one isn't noted
    /// in Calls.
    /// </summary>
    public override object? GetStatic(string className, string field) => ClassOf(className)[field]([]);

    public override object? GetField(object target, string field) => ((JavaObject)target)[field]([]);

    public override object Create(string className, params object?[] args) => Run(ClassOf(className), "new", args)!;

    /// <summary>
    /// No proxy is needed: the delegate itself plays the listener, and OnJavaThread casts it back
    /// when it calls.
    /// </summary>
    public override object Listen(string interfaceName, Action<string, object?[]> onCall) => onCall;

    object? Run(JavaObject target, string method, object?[] args)
    {
        // Locked because calls may come from several threads. The call is noted before the lookup,
        // so one that fails for want of a method is in the list as well.
        lock (Calls) Calls.Add($"{target.ClassName}.{method}({string.Join(", ", args)})");
        return target.TryGetValue(method, out var run) ? run(args) : throw new MissingMethodException(target.ClassName, method);
    }

    JavaObject ClassOf(string name) => classes.GetValueOrDefault(name) ?? throw new TypeLoadException($"This phone has no Java class {name}.");

    IEnumerable<JavaObject> DescribeClasses() =>
    [
        new(PlayerClass) { ["currentActivity"] = Always(DescribeActivity()) },
        new(Package + "MessageHandle") { ["registerResultCallback"] = args => receiver = (string)args[0]! },
        .. DescribeAndroid(),
        .. DescribePlugins(),
    ];

    JavaObject DescribeActivity()
    {
        var activity = new JavaObject("Activity")
        {
            ["init"] = Always(null),
            ["exit"] = Always(null),
            ["isAppInstalled"] = Always(false),
            ["getSDKPayInfo"] = Always(""),
            ["isPluginSupport"] = args => MethodsOf(args[0]).Length > 0,
            ["isMethodSupport"] = args => MethodsOf(args[0]).Contains(args[1]),
        };
        // The arguments are the plugin, the call index and the parameter. The operations exist on
        // every channel; isMethodSupport is what tells the game which of them its channel offers.
        foreach (var operation in (string[])["login", "switchLogin", "logout", "submitExtraData", "pay", "requestProduct", "consumeOrder", "queryUncompletedOrders"])
            activity[operation] = args => Start(NameOf(args[0]), operation, (int)args[1]!, (string?)args[2]);
        AddAndroid(activity);
        if (Channel.HasAds) AddAds(activity);
        return activity;
    }

    /// <summary>
    /// "com.zarnapps.varnel.HuaweiPay" becomes "HuaweiPay". Null becomes "", the key of the methods
    /// that need no plugin.
    /// </summary>
    static string NameOf(object? plugin) => (plugin as string ?? "").Replace(Package, "");

    string[] MethodsOf(object? plugin) => Channel.Plugins.GetValueOrDefault(NameOf(plugin)) ?? [];

    object? Start(string plugin, string method, int callIndex, string? param)
    {
        // Returns null without waiting for the outcome. If Decide's task is already complete, as
        // by default, the answer is sent before this returns.
        Answer(plugin, method, callIndex, param).Forget();
        return null;
    }

    async Task Answer(string plugin, string method, int callIndex, string? param)
    {
        // NeverEnds has no case here, so nothing is done and nothing is sent.
        switch (await Decide(plugin, method))
        {
            case Outcome.Succeeds:
                SendResult(callIndex, 0, Succeed(plugin, method, param));
                break;
            case Outcome.SucceedsTwice:
                var data = Succeed(plugin, method, param);
                SendResult(callIndex, 0, data);
                // A JSON node can have only one parent, and the first message already holds this
                // one, so the second needs a copy.
                SendResult(callIndex, 0, data?.DeepClone());
                break;
            case Outcome.SucceedsUnheard:
                // The work is done but not reported: a purchase stays in the store's list, where a
                // later query finds it.
                Succeed(plugin, method, param);
                break;
            case Outcome.Fails:
                // Payment has its own error codes; every other method fails with those of signing
                // in, also in the case below.
                SendResult(callIndex, (int)(method == "pay" ? VarnelErrorCode.IapFailed : VarnelErrorCode.SignInFailed), "It failed.");
                break;
            case Outcome.IsCancelled:
                SendResult(callIndex, (int)(method == "pay" ? VarnelErrorCode.IapUserCancel : VarnelErrorCode.SignInCanceled), "The player went back.");
                break;
        }
    }

    /// <summary>
    /// Code 0 means success, and "i" lets the game match the answer to its call.
    /// </summary>
    void SendResult(int callIndex, int code, JsonNode? data) =>
        Send(receiver, "OnResult", new JsonObject { ["i"] = callIndex, ["result"] = new JsonObject { ["code"] = code, ["data"] = data } }.ToJsonString());

    /// <summary>
    /// Does what the call asks for and returns its data. For a login "HuaweiUser" is cut to
    /// "Huawei", and the token is sealed for that channel and AccountId. The product ids are in the
    /// member "0" of the parameter.
    /// </summary>
    JsonNode? Succeed(string plugin, string method, string? param) => method switch
    {
        "login" => new JsonObject { ["token"] = server.Keys.Seal(plugin.Replace("User", ""), AccountId) },
        "pay" => Pay(Member(param, "orderNo")),
        "requestProduct" => DescribeProducts(Member(param, "0")),
        "consumeOrder" => Consume(Member(param, "orderNo")),
        "queryUncompletedOrders" => new JsonArray([.. server.With(world => world.StorePurchases.ToArray()).Select(ReceiptOf)]),
        _ => "OK",
    };

    /// <summary>
    /// A missing parameter or member gives an empty string.
    /// </summary>
    static string Member(string? param, string name) => JsonNode.Parse(param ?? "{}")?[name]?.ToString() ?? "";

    JsonNode? ReceiptOf(string orderNo) => JsonNode.Parse(server.Keys.PayResult(orderNo));
}
