/*
 * Fixes the rules of Messenger: which handlers a broadcast reaches, in what order, and which
 * misuses throw or only warn. Subscriptions are static and the tests reuse keys such as "Hit" with
 * different signatures, so the engine is reset before each one. Handlers write to heard, which is
 * empty at the start because xUnit builds a new instance per test.
 */
using Messegers;

namespace QX4.Tests;

public class MessengerTests
{
    readonly List<string> heard = [];

    public MessengerTests() => Engine.Reset();

    [Fact]
    public void HandlersHearABroadcastInTheOrderTheyCame()
    {
        Messenger<int, string>.AddListener("Hit", (damage, by) => heard.Add($"first {damage} {by}"));
        Messenger<int, string>.AddListener("Hit", (damage, by) => heard.Add($"second {damage} {by}"));

        Messenger<int, string>.Broadcast("Hit", 30, "Red");
        // Keys are case sensitive: "hit" has no handler, and by default such a broadcast passes
        // silently.
        Messenger<int, string>.Broadcast("hit", 30, "Red");

        Assert.Equal(["first 30 Red", "second 30 Red"], heard);
    }

    [Fact]
    public void AKeyKeepsTheSignatureOfItsFirstHandler()
    {
        Callback<int> handler = damage => heard.Add($"{damage}");
        Messenger<int>.AddListener("Hit", handler);

        Assert.Throws<MessengerInternal.ListenerException>(() => Messenger<float>.AddListener("Hit", _ => { }));
        Assert.Throws<MessengerInternal.BroadcastException>(() => Messenger<int, int>.Broadcast("Hit", 1, 2));
        Messenger<int>.Broadcast("Hit", 5);
        Assert.Equal(["5"], heard);

        Messenger<int>.RemoveListener("Hit", handler);
        // With its last handler gone the key is empty, which throws only because RequireListener
        // is asked for. The key has also forgotten its signature, so a float handler may now take
        // it.
        Assert.Throws<MessengerInternal.BroadcastException>(() => Messenger.Broadcast("Hit", MessengerMode.RequireListener));
        Messenger<float>.AddListener("Hit", _ => { });
    }

    [Fact]
    public void MistakenSubscriptionsWarnAndChangeNothing()
    {
        using var log = new LogCapture();
        Callback handler = () => heard.Add("once");
        Messenger.AddListener("Go", handler);

        // Three mistakes follow, each giving one warning instead of an exception: a handler added
        // twice, a removal with the wrong signature, and a removal under an unknown key.
        Messenger.AddListener("Go", handler);
        Messenger<int>.RemoveListener("Go", _ => { });
        Messenger.RemoveListener("Stop", handler);
        Messenger.Broadcast("Go");

        Assert.Equal(["once"], heard);
        Assert.Equal(3, log.Lines.Count(line => line.StartsWith("Warning: Attempting to ")));
    }

    [Fact]
    public void ARunningBroadcastDoesNotSeeChanges()
    {
        Callback late = () => heard.Add("late");
        // Declared before the lambda is assigned so that the lambda can refer to itself and remove
        // itself.
        Callback once = null!;
        once = () =>
        {
            heard.Add("once");
            Messenger.RemoveListener("Go", once);
            Messenger.AddListener("Go", late);
        };
        Messenger.AddListener("Go", once);

        // The handler swaps itself for late during this broadcast, yet late is not called until
        // the next one, where once is no longer heard.
        Messenger.Broadcast("Go");
        Assert.Equal(["once"], heard);
        Messenger.Broadcast("Go");
        Assert.Equal(["once", "late"], heard);
    }
}
