using System.Diagnostics;
using Servers;

namespace Benchmarks;

/// <summary>Two players in a battle, and others who come one after the other for a battle of their own, on a thread beside an attack.</summary>
sealed class HonestPlayers
{
    const double PatienceSeconds = 10;
    const int FrameMs = 16;

    readonly Stopwatch clock = Stopwatch.StartNew();
    readonly Puppet[] duel;
    readonly double[] heardAt = new double[2];
    readonly int[] heard = new int[2];
    readonly int port;
    readonly Thread thread;
    int flown;
    int heardBefore;
    Puppet? newcomer;
    double cameAt;
    bool hasAsked;
    volatile bool isEnded;

    /// <summary>Returns when the two are in their battle and a newcomer has had theirs.</summary>
    public HonestPlayers(int port)
    {
        this.port = port;
        duel = [new("red", port), new("blue", port)];
        Pumping.Until(() => duel.All(player => player.IsConnected), duel);
        foreach (var player in duel) player.JoinBattle("duel", """{ "mode": 103, "humans": 2 }""");
        Pumping.Until(() => duel.All(player => player.Units.Count > 0), duel);
        Pumping.Until(() => Battles > 0, PlayFrame);
        Silence = 0;
        Wait = 0;
        flown = 0;
        heardBefore = heard.Sum();
        thread = new Thread(Play) { Name = nameof(HonestPlayers) };
        thread.Start();
    }

    /// <summary>The longest time in seconds in which one of the two got no state of the other's planes.</summary>
    public double Silence { get; private set; }

    /// <summary>The share of the two players' states that the other has got.</summary>
    public double Arrived => (double)(heard.Sum() - heardBefore) / flown;

    /// <summary>How many newcomers got their battle.</summary>
    public int Battles { get; private set; }

    public int Refused { get; private set; }

    /// <summary>The longest time in seconds from a newcomer's first datagram to their battle.</summary>
    public double Wait { get; private set; }

    public void Leave()
    {
        isEnded = true;
        thread.Join();
        newcomer?.Dispose();
        foreach (var player in duel) player.Dispose();
    }

    void Play()
    {
        for (; !isEnded; Thread.Sleep(FrameMs)) PlayFrame();
    }

    void PlayFrame()
    {
        for (var i = 0; i < duel.Length; i++)
        {
            duel[i].Fly();
            flown += duel[i].Driven.Count();
            duel[i].Pump();
            var (now, states) = (clock.Elapsed.TotalSeconds, duel[i].States.Values.Sum());
            if (states == heard[i]) Silence = Math.Max(Silence, now - heardAt[i]);
            else (heardAt[i], heard[i]) = (now, states);
        }

        Welcome(clock.Elapsed.TotalSeconds);
    }

    void Welcome(double now)
    {
        if (newcomer == null)
        {
            newcomer = new Puppet($"newcomer {Battles + Refused}", port);
            cameAt = now;
            hasAsked = false;
        }

        newcomer.Pump();
        if (newcomer.IsConnected && !hasAsked)
        {
            newcomer.JoinBattle(newcomer.UserId, """{ "mode": 103 }""", emptyRoomTtl: 0);
            hasAsked = true;
        }

        var (isFlying, isRefused) = (newcomer.Units.Count > 0, newcomer.HasFailed || newcomer.Error is not (null or 0) || now - cameAt > PatienceSeconds);
        if (!isFlying && !isRefused) return;
        if (isFlying) Battles++;
        else Refused++;
        Wait = Math.Max(Wait, now - cameAt);
        newcomer.Dispose();
        newcomer = null;
    }
}
