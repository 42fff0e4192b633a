using System.Net;
using System.Net.Sockets;

namespace Restless;

/// <summary>A line for one client of a web server on this machine.</summary>
sealed class WebRelay : IDisposable
{
    const int MsBetweenTries = 100;
    const int LongestWaitMs = 15_000;

    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly int serverPort;

    public WebRelay(int serverPort)
    {
        this.serverPort = serverPort;
        listener.Start();
        _ = Run();
    }

    public string Url => $"http://{listener.LocalEndpoint}";

    public int DelayMs { get; init; }

    /// <summary>What is sent meanwhile arrives afterwards, but a connection on which it has to wait for 15 s ends.</summary>
    public bool IsCut { get; set; }

    public void Dispose() => listener.Dispose();

    async Task Run()
    {
        try
        {
            while (true) _ = Serve(await listener.AcceptTcpClientAsync());
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // the evening is over
        }
    }

    async Task Serve(TcpClient near)
    {
        using var far = new TcpClient();
        using (near)
        {
            try
            {
                await far.ConnectAsync(IPAddress.Loopback, serverPort);
                await await Task.WhenAny(Pass(near.GetStream(), far.GetStream()), Pass(far.GetStream(), near.GetStream()));
            }
            catch (Exception error) when (error is SocketException or IOException or ObjectDisposedException)
            {
                // one end is gone
            }
        }
    }

    async Task Pass(NetworkStream from, NetworkStream to)
    {
        var buffer = new byte[1 << 14];
        while (await from.ReadAsync(buffer) is > 0 and var length)
        {
            await Task.Delay(DelayMs);
            for (var waited = 0; IsCut; waited += MsBetweenTries)
            {
                if (waited >= LongestWaitMs) return;
                await Task.Delay(MsBetweenTries);
            }

            await to.WriteAsync(buffer.AsMemory(0, length));
        }
    }
}
