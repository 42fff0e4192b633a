/*
 * Lets tests log in further players on the same server, send commands for them, and fail if the
 * server has complaints.
 */
using System.Text.Json.Nodes;
using Servers.Realtime;

namespace QX4.Tests.Online;

/// <summary>The same with scripted other players.</summary>
public abstract class GroupFixture : RealtimeFixture
{
    public override void Dispose()
    {
        base.Dispose();
        // Checked after the base is disposed, so a complaint made while closing counts too.
        Assert.Empty(Accounts.Complaints);
    }

    protected RealtimePuppet Puppet(int player) => Finish(Task.Run(() => RealtimePuppet.LogIn(Url, Accounts.Keys, player)));

    protected static JsonNode Send(RealtimePuppet puppet, string command, object arguments) => Finish(Task.Run(() => puppet.Ok(command, arguments)));
}
