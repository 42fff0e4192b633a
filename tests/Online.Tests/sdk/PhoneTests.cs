/*
 * Drives VarnelBinding through a SimulatedPhone and checks that native results find their way back
 * to the right caller. The phone asks its Decide callback for the outcome of each native call, so
 * a test controls when and how a call ends. Engine steps then deliver the result to the waiting
 * task.
 */
using Newtonsoft.Json.Linq;
using Phones;
using Servers.Sdk;
using Zarn.Varnel;

namespace QX4.Tests.Sdk;

/// <summary>The native bridge against a whole simulated phone.</summary>
public sealed class PhoneTests
{
    readonly SimulatedPhone phone = new(new SdkServer(), Channel.Huawei);

    public PhoneTests()
    {
        Engine.Reset();
        phone.PlugIn();
    }

    [Theory]
    [InlineData(Outcome.Succeeds, 0)]
    [InlineData(Outcome.SucceedsTwice, 0)]
    [InlineData(Outcome.IsCancelled, (int)VarnelErrorCode.SignInCanceled)]
    [InlineData(Outcome.Fails, (int)VarnelErrorCode.SignInFailed)]
    [InlineData(Outcome.NeverEnds, null)]
    public void EachCallerGetsTheOutcomeOfItsOwnLogin(Outcome outcome, int? code)
    {
        // Decisions are handed out in the order of the calls. Settling the second one first shows
        // that a result is matched to its own login and not to the oldest one waiting.
        var decisions = new Queue<TaskCompletionSource<Outcome>>([new(), new()]);
        var (late, other) = (decisions.First(), decisions.Last());
        phone.Decide = (_, _) => decisions.Dequeue().Task;
        var (first, second) = (Login(), Login());
        other.SetResult(Outcome.Succeeds);
        Engine.StepFor(1);
        Assert.Equal((false, true), (first.IsCompleted, second.IsCompletedSuccessfully));

        late.SetResult(outcome);
        // Long enough to show that a login which never ends stays open, hence the null code, and
        // that a result reported twice does not disturb the other caller.
        Engine.StepFor(300);
        Assert.Equal((code, 0), (CodeOf(first), CodeOf(second)));
    }

    [Fact]
    public void TheStoreKeepsAPurchaseUntilItIsConsumed()
    {
        // The payment takes effect but its result is not heard, so the purchase can only be found
        // by asking the store.
        phone.Decide = (_, method) => Task.FromResult(method == "pay" ? Outcome.SucceedsUnheard : Outcome.Succeeds);
        VarnelBinding.Pay(new() { ["orderNo"] = "7" }, PayWay.Huawei);
        Assert.Single((JArray)Ended(VarnelBinding.QueryUncompletedOrders(PayWay.Huawei)).Data!);
        Ended(VarnelBinding.ConsumeOrder(new() { ["orderNo"] = "7" }, PayWay.Huawei));
        Assert.Empty((JArray)Ended(VarnelBinding.QueryUncompletedOrders(PayWay.Huawei)).Data!);
    }

    static Task<VarnelResult> Login() => VarnelBinding.Login(null, AccountType.Huawei, null);

    static int? CodeOf(Task<VarnelResult> call) => call.IsCompleted ? call.Result.Code : null;

    /// <summary>
    /// Expects the call to be done after a single step. Result would block the test if it were not.
    /// </summary>
    static VarnelResult Ended(Task<VarnelResult> call)
    {
        Engine.Step();
        return call.Result;
    }
}
