using Servers;

namespace Restless;

/// <summary>One player's line to the servers.</summary>
/// <param name="seed">Decides which datagrams are lost.</param>
/// <param name="isBad">It is slow and loses much.</param>
sealed class Line(int roomPort, int webPort, int seed, bool isBad) : IDisposable
{
    readonly LossyRelay rooms = new(roomPort, seed) { DelayMs = isBad ? 100 : 30, JitterMs = isBad ? 50 : 10, Loss = UsualLoss(isBad) };
    readonly WebRelay web = new(webPort) { DelayMs = isBad ? 200 : 30 };

    public bool IsBad => isBad;

    public bool IsCut => rooms.Loss == 1;

    /// <summary>For the battles.</summary>
    public int RoomPort => rooms.Port;

    /// <summary>Of the web server, without a slash at its end.</summary>
    public string Url => web.Url;

    public void Cut()
    {
        rooms.Loss = 1;
        web.IsCut = true;
    }

    public void Mend()
    {
        rooms.Loss = UsualLoss(isBad);
        web.IsCut = false;
    }

    public void Dispose()
    {
        rooms.Dispose();
        web.Dispose();
    }

    static double UsualLoss(bool isBad) => isBad ? 0.05 : 0.01;
}
