/*
 * Connects a WebSocket to a local server and checks the order in which its events arrive.
 * MakeSocket hooks Opened, Received and Closed to one queue of strings, and the tests take them
 * off again with Next. A closing is written as code, reason and whether it was clean, so an empty
 * reason leaves two spaces in a row.
 */
using System.Collections.Concurrent;
using Servers;

namespace OrrinEngine.Tests;

public sealed class WebSocketTests : IAsyncLifetime
{
    /// <summary>
    /// A blocking collection, because the handlers may run on other threads than the test that
    /// waits in Next.
    /// </summary>
    readonly BlockingCollection<string> events = [];
    WebServer server = null!;
    WebSocket socket = null!;

    public async Task InitializeAsync()
    {
        Engine.Reset();
        SynchronizationContext.SetSynchronizationContext(null); // nobody steps the loop here
        server = await WebServer.Start();
        MakeSocket(patience: 30); // a busy machine is no silent server
    }

    public async Task DisposeAsync()
    {
        socket.Dispose();
        await server.DisposeAsync();
    }

    /// <summary>
    /// The text sent tells the server how to end. A close frame delivers its code and reason; a
    /// dropped connection is reported as 1006 and not clean. Sending afterwards returns false
    /// instead of throwing.
    /// </summary>
    [Theory]
    [InlineData("close 4107 bye", "4107 bye True")]
    [InlineData("drop", "1006  False")]
    public async Task TheServersEndingsAreToldApart(string order, string end)
    {
        Assert.True(await socket.Connect());
        Assert.True(socket.IsAlive);
        await socket.Send(order);

        Assert.Equal(["open", end], [Next(), Next()]);
        Assert.Equal((WebSocketState.Closed, false), (socket.State, socket.IsAlive));
        Assert.False(await socket.Send("too late"));
    }

    /// <summary>
    /// 7 and 65535 lie outside the codes that the protocol lets an endpoint send, yet Closed must
    /// report the code that was passed. The echo of "last words" has to arrive before the end.
    /// </summary>
    [Theory]
    [InlineData(4107)]
    [InlineData(65535)]
    [InlineData(7)]
    [InlineData(WebSocketEnd.NoStatus)]
    public async Task ClosingTakesAnyCode(ushort code)
    {
        await socket.Connect();
        await socket.Send("last words");
        await socket.Close(code, "bye");
        Assert.Equal(["open", "last words", $"{code} bye True"], [Next(), Next(), Next()]);
    }

    /// <summary>
    /// Each round takes all of its events off the queue, so the next starts with an empty one.
    /// Close without a code reports 1005, no status.
    /// </summary>
    [Fact]
    public async Task TheSameSocketConnectsAgain()
    {
        for (var i = 0; i < 3; i++)
        {
            Assert.True(await socket.Connect());
            await socket.Send($"hello {i}");
            Assert.Equal(["open", $"hello {i}"], [Next(), Next()]);
            await socket.Close();
            Assert.Equal("1005  True", Next());
        }
    }

    [Fact]
    public async Task MessagesOfManyThreadsArriveWholeAndInOrder()
    {
        await socket.Connect();
        Next();
        var filling = new string('x', 20_000);
        var threads = Enumerable.Range(0, 4).Select(thread => Task.Run(() =>
        {
            // Send is not awaited, so its messages must be queued in the order of the calls. Only
            // the order within one thread is defined, which is why the arrivals are checked per
            // thread.
            for (var i = 0; i < 50; i++) _ = socket.Send($"{thread} {i} {filling}");
        }));
        await Task.WhenAll(threads);

        var arrived = Enumerable.Range(0, 200).Select(_ => Next().Split(' ')).ToList();
        Assert.All(arrived, words => Assert.Equal(filling, words[2]));
        for (var thread = 0; thread < 4; thread++)
            Assert.Equal(Enumerable.Range(0, 50), arrived.Where(words => words[0] == $"{thread}").Select(words => int.Parse(words[1])));
    }

    [Fact]
    public async Task ABrokenHandlerStopsNothing()
    {
        // MakeSocket added its recording handler first, so each message is recorded before this
        // one throws. The second message arriving shows that receiving goes on.
        socket.Received += _ => throw new InvalidOperationException("broken");
        await socket.Connect();
        await socket.Send("a");
        await socket.Send([1, 2, 3]);
        Assert.Equal(["open", "a", "3 bytes"], [Next(), Next(), Next()]);
    }

    /// <summary>
    /// A failed Connect returns false, with one Failed and a Closed with 1006, although the socket
    /// was never open.
    /// </summary>
    [Fact]
    public async Task NoServerMeansNoConnectionAndOneEnd()
    {
        var errors = new List<string>();
        using var lost = new WebSocket("ws://127.0.0.1:1/");
        lost.Failed += errors.Add;
        lost.Closed += end => events.Add($"{end.Code}");

        Assert.False(await lost.Connect());
        Assert.Equal("1006", Next());
        Assert.Single(errors);
    }

    /// <summary>
    /// After "silence" the server no longer answers, and once the patience of 0.5 s is over the
    /// socket ends the connection itself, as 1006.
    /// </summary>
    [Fact]
    public async Task ASilentServerIsNoticed()
    {
        MakeSocket(patience: 0.5);
        await socket.Connect();
        await socket.Send("silence");
        Assert.Equal(["open", "1006  False"], [Next(), Next()]);
    }

    /// <summary>
    /// The code passed to Close is kept, but without the server's answer the end does not count as
    /// clean.
    /// </summary>
    [Fact]
    public async Task ClosingDoesNotWaitForASilentServer()
    {
        MakeSocket(patience: 0.5);
        await socket.Connect();
        await socket.Send("silence");
        await socket.Close(4107);
        Assert.Equal(["open", "4107  False"], [Next(), Next()]);
    }

    /// <summary>
    /// Replaces the current socket, so a test can choose a shorter patience. On the first call
    /// there is none to dispose yet.
    /// </summary>
    void MakeSocket(double patience)
    {
        socket?.Dispose();
        socket = new WebSocket(server.SocketUrl) { Compress = true, Patience = TimeSpan.FromSeconds(patience) };
        socket.Opened += () => events.Add("open");
        socket.Received += message => events.Add(message.IsText ? message.Text : $"{message.Data.Length} bytes");
        socket.Closed += end => events.Add($"{end.Code} {end.Reason} {end.WasClean}");
    }

    /// <summary>
    /// Gives up after 10 s with a word that no test expects, so a missing event fails a comparison
    /// instead of hanging the run.
    /// </summary>
    string Next() => events.TryTake(out var next, TimeSpan.FromSeconds(10)) ? next : "nothing";
}
