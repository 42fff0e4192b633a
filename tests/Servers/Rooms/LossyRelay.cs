using System.Buffers;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Servers;

/// <summary>A bad line for one UDP client on this machine, which connects to <see cref="Port"/> instead of the server.</summary>
/// <remarks>Every setting counts in each direction and may change at any time.</remarks>
public sealed class LossyRelay : IDisposable
{
    readonly Socket near = Open();
    readonly SocketAddress server;
    readonly Random random;
    readonly Thread thread;
    readonly PriorityQueue<(byte[] Data, int Length, Line Line, bool IsUp), double> underWay = new();
    readonly List<Line> lines = [];
    volatile bool isEnded;

    // A client that connects anew from another port is a new sender to the server too.
    sealed record Line(SocketAddress Client, Socket Far);

    public LossyRelay(int serverPort, int seed = 1)
    {
        (server, random) = (new IPEndPoint(IPAddress.Loopback, serverPort).Serialize(), new Random(seed));
        (thread = new Thread(Run) { IsBackground = true, Name = nameof(LossyRelay) }).Start();
    }

    public int Port => ((IPEndPoint)near.LocalEndPoint!).Port;

    public double DelayMs { get; set; }

    /// <summary>The delay varies evenly by so much up and down, so datagrams overtake each other.</summary>
    public double JitterMs { get; set; }

    /// <summary>The share that never arrives; 1 is a pulled cable.</summary>
    public double Loss { get; set; }

    /// <summary>The share that arrives with one byte changed.</summary>
    public double Damage { get; set; }

    /// <summary>Offered so far, with 28 bytes of IP and UDP headers each.</summary>
    public long BytesUp { get; private set; }

    public long BytesDown { get; private set; }

    /// <summary>Sends a datagram to the last client, as if it came from the server.</summary>
    public void Forge(byte[] datagram) => near.SendTo(datagram, SocketFlags.None, lines[^1].Client);

    /// <summary>Sends a datagram to the server, as if it came from the last client.</summary>
    public void ForgeUp(byte[] datagram) => lines[^1].Far.SendTo(datagram, SocketFlags.None, server);

    public void Dispose()
    {
        isEnded = true;
        thread.Join();
        near.Dispose();
        lines.ForEach(line => line.Far.Dispose());
    }

    void Run()
    {
        var buffer = new byte[65536];
        var from = new SocketAddress(AddressFamily.InterNetwork);
        var clock = Stopwatch.StartNew();
        for (; !isEnded; Thread.Sleep(1))
        {
            var now = clock.Elapsed.TotalMilliseconds;
            while (Receive(near, buffer, from) is > 0 and var length) Take(buffer.AsSpan(0, length), LineOf(from), isUp: true, now);
            foreach (var line in lines)
                while (Receive(line.Far, buffer, from) is > 0 and var length) Take(buffer.AsSpan(0, length), line, isUp: false, now);

            while (underWay.TryPeek(out var next, out var due) && due <= now)
            {
                underWay.Dequeue();
                (next.IsUp ? next.Line.Far : near).SendTo(next.Data.AsSpan(0, next.Length), SocketFlags.None, next.IsUp ? server : next.Line.Client);
                ArrayPool<byte>.Shared.Return(next.Data);
            }
        }
    }

    void Take(ReadOnlySpan<byte> datagram, Line line, bool isUp, double now)
    {
        if (isUp) BytesUp += datagram.Length + 28;
        else BytesDown += datagram.Length + 28;
        if (random.NextDouble() < Loss) return;

        var data = ArrayPool<byte>.Shared.Rent(datagram.Length);
        datagram.CopyTo(data);
        if (random.NextDouble() < Damage) data[random.Next(datagram.Length)] ^= (byte)random.Next(1, 256);
        underWay.Enqueue((data, datagram.Length, line, isUp), now + DelayMs + JitterMs * (2 * random.NextDouble() - 1));
    }

    Line LineOf(SocketAddress client)
    {
        foreach (var line in lines)
            if (line.Client.Equals(client)) return line;
        lines.Add(new Line(new IPEndPoint(0, 0).Create(client).Serialize(), Open()));
        return lines[^1];
    }

    static int Receive(Socket socket, byte[] buffer, SocketAddress from)
    {
        try
        {
            return socket.Available > 0 ? socket.ReceiveFrom(buffer, SocketFlags.None, from) : 0;
        }
        catch (SocketException)
        {
            return 0; // Windows reports here that an earlier datagram found nobody.
        }
    }

    static Socket Open()
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp) { ReceiveBufferSize = 1 << 20 };
        socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        return socket;
    }
}
