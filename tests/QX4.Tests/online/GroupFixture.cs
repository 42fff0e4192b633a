using Servers.Realtime;

namespace QX4.Tests.Online;

/// <summary>The same with scripted other players.</summary>
public abstract class GroupFixture : RealtimeFixture
{
    readonly SynchronizationContext mainThread;

    protected GroupFixture() => mainThread = SynchronizationContext.Current!;

    public override void Dispose()
    {
        base.Dispose();
        Assert.Empty(Accounts.Complaints);
    }

    /// <summary>Every test calls this first. The test runner's own context would wait for ever for a request that is still under way at the end.</summary>
    protected void UseMainThread() => SynchronizationContext.SetSynchronizationContext(mainThread);

    protected RealtimePuppet Puppet(int player) => Finish(Task.Run(() => RealtimePuppet.LogIn(Url, Accounts.Keys, player)));

    protected static void Send(RealtimePuppet puppet, string command, object arguments) => Finish(Task.Run(() => puppet.Ok(command, arguments)));
}
