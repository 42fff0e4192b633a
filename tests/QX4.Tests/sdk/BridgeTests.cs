using Zarn.Varnel;

namespace QX4.Tests.Sdk;

public sealed class BridgeTests
{
    readonly Phone phone = new();

    public BridgeTests()
    {
        Engine.Reset();
        (Host.System, Host.Java) = (HostSystem.Android, phone);
    }

    [Fact]
    public void ADesktopAnswersAtOnceAndCreatesNothing()
    {
        (Host.System, Host.Java) = (HostSystem.Linux, null);
        Assert.Equal((-399867, -399867), (Ended(Login(AccountType.Huawei)).Code, Ended(VarnelBinding.ConsumeOrder(null, PayWay.Huawei)).Code));
        Assert.False(VarnelMgr.IsPayWaySupport(PayWay.Huawei));
        Assert.False(WorldObject.FindComponent<VarnelBindingHelper>().Exists());
    }

    [Fact]
    public void EachCallerGetsItsFirstAnswerAndNoPayloadIsLogged()
    {
        using var log = new LogCapture();
        Log.MinimumLevel = LogLevel.Verbose;
        var login = Login(AccountType.Huawei);
        var pay = VarnelBinding.Pay(new() { ["a"] = "secret" }, PayWay.WechatPayV2);
        Assert.Equal("""pay com.zarnapps.varnel.WechatPay 2 {"a":"secret"}""", phone.Calls[^1]);

        phone.Say("OnResult", """{"i":2,"result":{"code":0,"data":"secret"}}""");
        phone.Say("OnResult", """{"i":2,"result":{"code":-1009}}""");
        phone.Say("OnResult", "garbage");
        Assert.Equal(("secret", false), (Ended(pay).Data, login.IsCompleted));
        phone.Say("OnResult", """{"i":1}""");
        Assert.False(Ended(login).Success);
        Assert.Contains(log.Lines, line => line.Contains("No CallIndex for 2"));
        Assert.All(log.Lines, line => Assert.DoesNotContain("secret", line));
    }

    [Fact]
    public void APaymentTimesOutWhileALoginWaitsUntilItIsCancelled()
    {
        using var cancellation = new CancellationTokenSource();
        var login = Login(AccountType.Huawei, cancellation);
        var pay = VarnelBinding.Pay(null, PayWay.Huawei);
        Engine.StepFor(119);
        Assert.False(pay.IsCompleted);
        Engine.StepFor(2);
        Assert.Equal((-399923, "pay VranelCallAsync[2]超时", false), (Ended(pay).Code, Ended(pay).Data, login.IsCompleted));
        cancellation.Cancel();
        Engine.Step();
        Assert.True(login.IsCanceled);
    }

    [Fact]
    public void AMethodThatTheChannelLacksIsNotCalled()
    {
        Assert.Equal(-399946, Ended(VarnelBinding.Logout(null, AccountType.Mi)).Code);
        Assert.Equal("isMethodSupport com.zarnapps.varnel.MiUser logout", Assert.Single(phone.Calls));
    }

    [Fact]
    public void TheIndexWrapsAndUnsolicitedMessagesReachTheirHandlers()
    {
        VarnelAndroidBinding.Helper!.callIndex = int.MaxValue;
        Login(AccountType.Guest);
        Assert.Equal("login  -2147483647 ", phone.Calls[^1]);

        var heard = "";
        VarnelBindingHelper.OnTransactionUpdate += result => heard += result.Code;
        VarnelBindingHelper.CallbackAction += data => heard += data.Action;
        phone.Say("OnResult", """{"i":-1,"result":{"code":7}}""");
        phone.Say("OnCallback", """{"action":"VideoAdReward"}""");
        Assert.Equal("7VideoAdReward", heard);
    }

    [Theory]
    [InlineData(AccountType.Baidu, true, true)]
    [InlineData(AccountType.Baidu, false, false)]
    [InlineData(AccountType.Huawei, true, false)]
    public void ComingBackEndsALoginThatTheChannelWillNotAnswer(AccountType type, bool keepsFocus, bool ends)
    {
        var login = Login(type);
        AppState.Update(focused: false, paused: false);
        AppState.Update(focused: true, paused: false);
        AppState.Update(keepsFocus, paused: false);
        Engine.StepFor(1.2f);
        Assert.Equal(ends, login.IsCompleted);
        if (ends) Assert.Equal(-1003, Ended(login).Code);
    }

    [Theory]
    [InlineData("Target:Echo", "12", "13")]
    [InlineData("Echo", "twelve", "twelve")]
    [InlineData("Target.Way", "huawei", "5")]
    [InlineData("Target.Echo", "12", null)]
    [InlineData("Target:Way", "5", null)]
    [InlineData("Other:Echo", "12", null)]
    [InlineData("Unmarked", "12", null)]
    public void JavaCallsOnlyMarkedMethodsThatFit(string action, string parameter, string? reply)
    {
        VarnelBindingHelper.RegisterCallKorviTarget(new Target());
        var call = VarnelBindingHelper.InvokeCallKorviAsync(new() { Action = action, Parameters = [parameter] });
        if (reply == null) Assert.IsType<MissingMethodException>(call.Exception?.InnerException);
        else Assert.Equal(reply, Ended(call));
    }

    static Task<VarnelResult> Login(AccountType type, CancellationTokenSource? cancellation = null) => VarnelBinding.Login(null, type, cancellation);

    static T Ended<T>(Task<T> call)
    {
        Assert.True(call.IsCompleted);
        return call.Result;
    }

    sealed class Target
    {
        [KorviCallable]
        public static Task<PayWay> Way(PayWay way) => Task.FromResult(way);

        [KorviCallable]
        public int Echo(int number) => number + 1;

        [KorviCallable]
        public string Echo(string text) => text;

        public string Unmarked(string text) => text;
    }

    /// <summary>Records calls and supports no optional method.</summary>
    sealed class Phone : JavaSide
    {
        string receiver = "";

        public List<string> Calls { get; } = [];

        public void Say(string method, string message)
        {
            Send(receiver, method, message);
            Engine.Step();
        }

        public override object? Call(object target, string method, params object?[] args)
        {
            Calls.Add($"{method} {string.Join(' ', args.Select(arg => $"{arg}"))}");
            return false;
        }

        public override object? CallStatic(string className, string method, params object?[] args) => receiver = (string)args[0]!;

        public override object? GetStatic(string className, string field) => this;

        public override object? GetField(object target, string field) => null;

        public override object Create(string className, params object?[] args) => this;

        public override object Listen(string interfaceName, Action<string, object?[]> onCall) => this;
    }
}
