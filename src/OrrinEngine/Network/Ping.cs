using System.Diagnostics;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace OrrinEngine;

/// <summary>Measures the round-trip time to a host.</summary>
public static class Ping
{
    const int WebPort = 443;

    /// <summary>The round-trip time in milliseconds; null if the host does not reply.</summary>
    /// <param name="host">A host name or an IP address.</param>
    /// <exception cref="OperationCanceledException">It was cancelled first.</exception>
    public static async Task<int?> Measure(string host, CancellationToken cancellation = default)
    {
        try
        {
            using var ping = new System.Net.NetworkInformation.Ping();
            var reply = await ping.SendPingAsync(host, TimeSpan.FromSeconds(5), cancellationToken: cancellation);
            return reply.Status == IPStatus.Success ? (int)reply.RoundtripTime : null;
        }
        catch (Exception error) when (error is PingException or PlatformNotSupportedException)
        {
            return await Connect(host, cancellation); // some systems let nobody ping
        }
    }

    static async Task<int?> Connect(string host, CancellationToken cancellation)
    {
        var watch = Stopwatch.StartNew();
        try
        {
            using var client = new TcpClient();
            await client.ConnectAsync(host, WebPort, cancellation);
        }
        catch (SocketException error)
        {
            if (error.SocketErrorCode != SocketError.ConnectionRefused) return null; // a refusal is an answer too
        }

        return (int)watch.ElapsedMilliseconds;
    }
}
