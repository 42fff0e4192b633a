using Nexo;

namespace Restless;

/// <summary>Runs one player's game, without a window.</summary>
static class Game
{
    const int FramesPerSecond = 30; // half the usual rate, so that many games fit on a machine

    /// <summary>Returns when the player has quit. The process that has started this one then starts the game again.</summary>
    public static int Play(Seat seat)
    {
        new Thread(EndWithStarter) { IsBackground = true }.Start();
        if (seat.Settings != null) Settings.Load(seat.Settings);
        MemoryWatch.ReturnLargeBlocks();
        Engine.Reset();
        NexoHelper.MeetingRoom = seat.Room;
        var hands = new Hands();
        var player = new Player(seat, hands);
        var judge = new Judge(hands);
        var pace = new RealTimePace(FramesPerSecond);
        Scenes.Load("scene_Level0");
        while (!Engine.IsQuitting)
        {
            var seconds = pace.WaitForFrame();
            player.Act(seconds);
            Engine.Step(seconds);
            judge.Look();
        }

        return 0;
    }

    static void EndWithStarter()
    {
        while (Console.In.Read() >= 0) { }
        Environment.Exit(0);
    }
}
