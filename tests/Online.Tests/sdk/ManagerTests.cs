/*
 * Covers VarnelMgr and the signing web client beneath it: signatures, request encoding, failures
 * turned into codes, reply conversion, host choice, start-up, payment channels and what scripts
 * can reach. Create writes the settings and builds a manager, Started also waits until it is
 * initialized, and Invoke sends a request through the client of its UserServer. Keys such as echo
 * or status/500 are paths on the fixture's web server, which decide what comes back. SafeExecute
 * is the layer that maps exceptions to codes, so calls without it show the bare behaviour.
 */
using System.Net.Sockets;
using Zarn;
using Zarn.Varnel;

namespace QX4.Tests.Sdk;

public sealed class ManagerTests : WebFixture
{
    const string AppKey = "secret-key";

    /// <summary>
    /// The timestamp and nonce are fixed, which makes the signature repeatable. The first row pins
    /// how non-ASCII text is turned into bytes, the second that a missing body can still be signed.
    /// </summary>
    [Theory]
    [InlineData("a=1&b=雪", "81259D5C0BB30BF74C4AE65A28F689C2")]
    [InlineData(null, "2D9FE1407F55A578D41839A00FFB29A2")]
    public void SignaturesEqualKnownOnes(string? body, string sign) => Assert.Equal(sign, VarnelMgr.GetSign(body, "app", 1700000000000, "abc", "key"));

    [Fact]
    public void TheBytesThatArriveAreSigned()
    {
        // The checks for the signature and the key at the end only mean something if the log is at
        // its most detailed.
        Log.MinimumLevel = LogLevel.Verbose;
        Host.DeviceId = "n/a";
        Host.DeviceName = "Büro";
        var call = new WebApiRequest { Method = HttpMethodType.Post, Forms = [new("b", "雪 &"), new("a", null)], Querys = [new("q", "a b&c")] };
        var lines = Finish(Invoke<string>(Started(Url), "echo", call))!.Split('\n');
        // The echo has the request line first, then the headers, one line that is skipped here,
        // and the body last. Splitting into at most two parts keeps a header value whole if it
        // contains a colon and a space itself.
        var headers = lines[1..^2].Select(line => line.Split(": ", 2)).ToDictionary(pair => pair[0], pair => pair[1]);

        // A space becomes %20 in the query but + in the form, and a null form value is sent as an
        // empty one.
        Assert.Equal(("POST ?q=a%20b%26c", "b=%E9%9B%AA+%26&a="), (lines[0], lines[^1]));
        // The signature is computed again from the body as it arrived, with the timestamp and
        // nonce that were sent. Signing the text before its form encoding would fail here.
        Assert.Equal(VarnelMgr.GetSign(lines[^1], "app", long.Parse(headers["timestamp"]), headers["nonce"], AppKey), headers["sign"]);
        // The name has a non-ASCII letter, so it travels in an encoded form and not as plain text.
        Assert.Equal("QsO8cm8=", headers["deviceName"]);
        Assert.Empty(headers.Keys.Intersect(["deviceId", "channelId", "packageName"]));
        Assert.DoesNotContain(headers["sign"], Logged);
        Assert.DoesNotContain(AppKey, Logged);
    }

    [Fact]
    public void ABodyReplacesTheFormAndTheContentTypeComesLast()
    {
        // Forms and Body are both set on purpose. The echo has to end with the JSON, and the
        // explicit type has to win over the one that JSON would bring.
        var call = new WebApiRequest { Method = HttpMethodType.Put, Forms = [new("a", "1")], Body = new { A = 2 }, ContentType = "text/plain" };
        var echo = Finish(Invoke<string>(Started(Url), "echo", call));
        Assert.Contains("Content-Type: text/plain\n", echo);
        Assert.EndsWith("\n{\"A\":2}", echo);
    }

    /// <summary>
    /// Each row has a path on the test server or an absolute address, which replaces the host.
    /// Plain http ends in the same code as a refused connection. The last row is a successful
    /// transfer whose body has its own code and message, and those are kept as they are.
    /// </summary>
    [Theory]
    [InlineData("status/500", -5, "\nThis is 500.")]
    [InlineData("gzip/17", -6, "larger")]
    [InlineData(Nowhere, -1, "refused")]
    [InlineData("http://sdk.example/", -1, "https")]
    [InlineData("""text?text={"code":-399991,"msg":"expired"}""", -399991, "expired")]
    public void TransportFailuresBecomeCodes(string key, int code, string message)
    {
        var manager = Started(Url);
        var result = Finish(VarnelMgr.SafeExecute(() => Invoke<LoginResult>(manager, key)))!;
        Assert.Equal((code, false), (result.Code, result.Successful));
        Assert.Contains(message, result.Msg);
    }

    /// <summary>
    /// Activator creates the exception, so a type added here needs a public constructor without
    /// parameters. A cancelled task counts as a timeout, hence -2 for both.
    /// </summary>
    [Theory]
    [InlineData(typeof(SocketException), -1)]
    [InlineData(typeof(TimeoutException), -2)]
    [InlineData(typeof(TaskCanceledException), -2)]
    [InlineData(typeof(RpcException), -3)]
    public void OtherKnownFailuresBecomeCodes(Type error, int code) =>
        Assert.Equal(code, Finish(VarnelMgr.SafeExecute<ApiResult>(() => throw (Exception)Activator.CreateInstance(error)!))!.Code);

    [Fact]
    public void RepliesAreConvertedOrRefused()
    {
        var manager = Started(Url);
        Assert.Equal(42, Finish(Invoke<int>(manager, Replying("42"))));
        // An empty body is converted to null, while a body that is not JSON throws, even through
        // SafeExecute.
        Assert.Null(Finish(Invoke<LoginResult>(manager, Replying(""))));
        var error = Assert.Throws<Exception>(() => Finish(VarnelMgr.SafeExecute(() => Invoke<LoginResult>(manager, Replying("<html>")))));
        Assert.Equal("无法转换为LoginResult类型。", error.Message);
        // The second argument of SafeExecute is what the caller gets when the call fails, here
        // because of the 404.
        Assert.Equal("86", Finish(VarnelMgr.SafeExecute(() => Invoke<string>(manager, "status/404"), "86")));
    }

    /// <summary>
    /// A host that answers 404 still counts as reachable. The fallback is taken only if it answers
    /// and the master does not; when both are dead, the master stays.
    /// </summary>
    [Theory]
    [InlineData("status/404", "echo", true)]
    [InlineData(Nowhere, "echo", false)]
    [InlineData(Nowhere, Nowhere + "/fallback", true)]
    public void TheMasterIsChosenUnlessOnlyTheFallbackAnswers(string master, string fallback, bool isMaster)
    {
        // A relative path is resolved against Url, while an absolute Nowhere replaces it. The last
        // row adds a path to the fallback, because otherwise both hosts would be equal and the
        // assertion could not tell them apart.
        var manager = Started(new Uri(new Uri(Url), master).AbsoluteUri, new Uri(new Uri(Url), fallback).AbsoluteUri);
        Assert.Equal(isMaster ? manager.MasterHost : manager.FallbackHost, manager.IpHost);
    }

    [Fact]
    public void ASilentHostDelaysTheStartByThreeSeconds()
    {
        var manager = Create($"{Url}/slow/600");
        // At 2.5 seconds the manager still waits for the host. The next step brings it to 3.5,
        // past the limit of three, and the start goes on without an answer.
        Engine.StepFor(2.5f);
        Assert.False(manager.Initialized);
        Engine.StepFor(1);
        Until(() => manager.Initialized);
    }

    [Fact]
    public void AFailedStartCanBeTriedAgain()
    {
        var manager = Create("");
        Assert.Equal("MasterHost is not set.", Assert.Throws<InvalidOperationException>(() => Finish(manager.Initialize())).Message);
        // With a host set by hand the second attempt completes, although nothing answers at that
        // address.
        manager.IpHost = Nowhere;
        Finish(manager.Initialize());
        Assert.True(manager.Initialized);
        // Destroying the object has to release the single instance as well, or Exist would still
        // find it.
        Engine.DestroyNow(manager.WorldObject);
        Assert.False(VarnelMgr.Exist());
    }

    /// <summary>
    /// The Google id carries a suffix and is still recognised. Ids without a pay way of their own
    /// here, and null, end at TestPay with neither a catalogue nor recovery of orders.
    /// </summary>
    [Theory]
    [InlineData("GooglePlay_Admob", PayWay.Google, true, true)]
    [InlineData("vivo", PayWay.Vivo, false, true)]
    [InlineData("Huawei", PayWay.TestPay, false, false)]
    [InlineData(null, PayWay.TestPay, false, false)]
    public void TheChannelDecidesHowToPay(string? channel, PayWay payWay, bool hasCatalogue, bool canRecover)
    {
        var manager = Create(Url);
        manager.InitSDK(channel, "1.0", null);
        Assert.Equal((payWay, hasCatalogue, canRecover), (manager.GetPayWay(), manager.NeedRequestProduct, manager.SupportQueryUncompletedOrder));
    }

    [Fact]
    public void TheAccountServerAcceptsTheSignatureAndDecryptsThePassword()
    {
        // The public key is in the settings before the manager is created. The id and key then
        // replace the ones from Create before the request is signed, since the account server
        // checks against its own.
        Settings.Set("sdk.publicKey", Accounts.Keys.PublicKeyXml());
        var manager = Create(Url);
        (manager.AppId, manager.AppKey) = (Accounts.Keys.AppId, Accounts.Keys.AppKey);
        Until(() => manager.Initialized);
        var call = new WebApiRequest
        {
            Method = HttpMethodType.Post,
            Forms = [new("userName", "nobody"), new("password", manager.EncryptData("pässword1")), new("extraData", "{}")],
        };
        var result = Finish(Invoke<LoginResult>(manager, "varnelv2_server/user/loginwithusernameandpass", call))!;
        Assert.Empty(Accounts.Complaints);
        // There is no such user, so this refusal is the expected answer. Together with the empty
        // complaints it shows that the request was understood.
        Assert.Equal(VarnelErrorCode.AccountOrPasswordIncorrect, (VarnelErrorCode)result.Code);
    }

    [Fact]
    public void ScriptsReachNeitherTheKeyNorTheSigningClient()
    {
        Started(Url);
        var env = LunoEnvManager.Inst.Env;
        // Reading a hidden member may raise an error or give nil, and reaches counts both as out
        // of reach. Code 86 is the only one in the asset that Create supplies, so it passes even
        // with an empty number, while 1 does not.
        env.Run("""
            local manager = CS.Zarn.Varnel.VarnelMgr.Inst
            valid = manager:IsValidPhoneNumber('86', '') and not manager:IsValidPhoneNumber('1', '')
            local function reaches(name) local isRead, value = pcall(function() return manager[name] end) return isRead and value ~= nil end
            open = reaches('AppKey') or reaches('UserServer') or reaches('IAPServer') or pcall(function() manager.IpHost = 'x' end)
            """);
        Assert.Equal((true, false), (env.Get<bool>("valid"), env.Get<bool>("open")));
    }

    /// <summary>
    /// Calls the client without SafeExecute, so failures arrive as exceptions unless the test wraps
    /// the call itself. Without a call an empty request is sent.
    /// </summary>
    static Task<T?> Invoke<T>(VarnelMgr manager, string key, WebApiRequest? call = null) =>
        manager.UserServer.Client!.InvokeAsync<T>(key, typeof(T), new InvokeOption(60_000), call ?? new());

    static VarnelMgr Started(string master, string fallback = "")
    {
        var manager = Create(master, fallback);
        Until(() => manager.Initialized);
        return manager;
    }

    static VarnelMgr Create(string master, string fallback = "")
    {
        Settings.Set("sdk.host", master);
        Settings.Set("sdk.fallbackHost", fallback);
        Settings.Set("sdk.appId", "app");
        Settings.Set("sdk.appKey", AppKey);
        var holder = new WorldObject("Sdk");
        // The object stays inactive until the component has its country codes, so that the manager
        // does not start before they and the settings are in place.
        holder.SetActive(false);
        var manager = holder.AddComponent<VarnelMgr>();
        manager.CallingCountryCodeAsset = new TextAsset("""[{ "CallingCountryCode": "86" }]"""u8.ToArray());
        holder.SetActive(true);
        return manager;
    }
}
