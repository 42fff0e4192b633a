using Servers.Sdk;
using Zarn;
using Zarn.Varnel;

namespace QX4.Tests.Sdk;

/// <summary>The real SDK client, started on a stand-in server of its own. A test fails if it leaves a complaint there.</summary>
public abstract class SdkClientFixture : WebFixture
{
    protected const string Email = "ada@example.org", Phone = "13800000000", Password = "päss wörd+1";

    protected SdkClientFixture() => Sdk = StartSdk();

    protected VarnelMgr Sdk { get; private set; }

    /// <summary>The verification code that was sent last.</summary>
    protected string LastCode => Accounts.Outbox.Last().Code;

    public override void Dispose()
    {
        base.Dispose();
        Assert.Empty(Accounts.Complaints);
    }

    /// <summary>Starts the client again on the same data folder, as the next start of the game does.</summary>
    protected void Restart(string fallbackHost = "")
    {
        var folder = Host.DataFolder;
        ZarnPrefs.Save();
        Engine.Reset();
        Host.DataFolder = folder;
        AppState.Update(focused: false, paused: false); // drops the preferences that the reset has read
        AppState.Update(focused: true, paused: false);
        Sdk = StartSdk(fallbackHost);
    }

    /// <summary>Waits for a call that must succeed.</summary>
    protected static T Ok<T>(Task<T> call) where T : ApiResult
    {
        var result = Finish(call);
        Assert.True(result.Successful, $"{result.Code}: {result.Msg}");
        return result;
    }

    /// <summary>Waits for a call that must fail with this code.</summary>
    protected static void Refused<T>(VarnelErrorCode code, Task<T> call) where T : ApiResult => Assert.Equal(code, (VarnelErrorCode)Finish(call).Code);

    /// <summary>Makes an account with <see cref="Email"/> and <see cref="Password"/>, and logs in to it.</summary>
    protected LoginData RegisterAndLogIn()
    {
        Ok(Sdk.RequestEmailVerifyCodeWithSpecialEmail(Email));
        Ok(Sdk.RegisterWithEmail(Email, LastCode, Password));
        return Ok(Sdk.LoginWithUserNameAndPass(Email, Password)).Data!;
    }

    /// <summary>Lets the next request for a verb wait until the task is completed.</summary>
    protected TaskCompletionSource Hold(string verb)
    {
        var until = new TaskCompletionSource();
        Accounts.Faults.Next(verb, new Fault.Delay(until.Task));
        return until;
    }

    /// <summary>Lets a reply that was held arrive, and the game take it.</summary>
    protected static void Answer(TaskCompletionSource held)
    {
        held.SetResult();
        for (var i = 0; i < 20; i++)
        {
            Thread.Sleep(5);
            Engine.Step();
        }
    }

    VarnelMgr StartSdk(string fallbackHost = "")
    {
        Settings.Set("sdk.host", Url);
        Settings.Set("sdk.fallbackHost", fallbackHost);
        Settings.Set("sdk.appId", Accounts.Keys.AppId);
        Settings.Set("sdk.appKey", Accounts.Keys.AppKey);
        Settings.Set("sdk.publicKey", Accounts.Keys.PublicKeyXml());
        var holder = new WorldObject("Sdk");
        holder.SetActive(false);
        var manager = holder.AddComponent<VarnelMgr>();
        manager.CallingCountryCodeAsset = new TextAsset("""[{ "CallingCountryCode": "86" }]"""u8.ToArray());
        holder.SetActive(true);
        Until(() => manager.Initialized);
        return manager;
    }
}
