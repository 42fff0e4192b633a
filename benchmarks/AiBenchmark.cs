/*
 * Runs simulated fights between AI pilots and prints how they went, or times what the pilots'
 * brains cost. Run picks the report from the options; the person option goes to PersonBenchmark
 * before AiArena is opened, while the other reports open it first. Team fights and duels run
 * inside AiArena, which returns their results and, for duels, can call back after frames. The cost
 * report instead takes over the planes that a short team fight leaves in BattleContext and steps
 * the engine itself.
 */
using System.Diagnostics;
using QX4.Tests.Battle;
using Zarn;

namespace Benchmarks;

/// <summary>How well the AI pilots fight, and what their brains cost. Run it after changing the AI tables.</summary>
static class AiBenchmark
{
    /// <summary>
    /// Also the number of seeds: each pairing is fought with seeds 1 to 40, so the rows of the
    /// table rest on the same set of seeds.
    /// </summary>
    const int Duels = 40;
    const float Close = 1300; // metres

    /// <param name="options">None for the whole report, or "teams", "duels", "cost", "person FIGHTER BATTLES", or "trace RED BLUE SEED" for one duel as CSV.</param>
    public static int Run(string[] options)
    {
        if (options is ["person", var fighter, var battles])
        {
            PersonBenchmark.Run(int.Parse(fighter), int.Parse(battles));
            return 0;
        }

        AiArena.Open();
        if (options is ["trace", var red, var blue, var seed])
        {
            Trace(int.Parse(red), int.Parse(blue), int.Parse(seed));
            return 0;
        }

        // The empty pattern matches a call without options, so all three reports run then, in this
        // order. A word that matches none of them prints nothing and still returns 0.
        if (options is [] or ["teams"]) TeamFights();
        if (options is [] or ["duels"]) DuelTable();
        if (options is [] or ["cost"]) Cost();
        return 0;
    }

    static void TeamFights()
    {
        Console.WriteLine("Ten minutes of 4 against 4 over the mountains");
        Console.WriteLine("seed  red lost  blue lost  crashes  longest outside  fall-back  missiles hit  cannon hits  aerobatics  decoys  errors");
        var stateFrames = new Dictionary<AIPlaneStateType, int>();
        for (var seed = 1; seed <= 6; seed++)
        {
            var fight = AiArena.TeamFight(seed, 600);
            Console.WriteLine($"{seed,4}  {fight.ShotDown(Camp.Red),8}  {fight.ShotDown(Camp.Blue),9}  {fight.Crashes,7}  {fight.LongestSecondsOutside,13:0.0} s  " +
                $"{fight.FallBackShare,9:P1}  {$"{fight.MissileHits.Count} of {fight.MissilesFired}",12}  {fight.CannonHits,11}  {fight.Aerobatics,10}  " +
                $"{fight.DecoyReleases,6}  {fight.Errors.Count,6} {fight.Errors.FirstOrDefault()}");
            // Frames are added up per state over the six fights, so the shares printed at the end
            // weigh each fight by the frames it contributed.
            foreach (var (state, frames) in fight.StateFrames) stateFrames[state] = stateFrames.GetValueOrDefault(state) + frames;
        }

        var total = (float)stateFrames.Values.Sum();
        Console.WriteLine(string.Join(", ", stateFrames.OrderByDescending(state => state.Value).Select(state => $"{state.Key} {state.Value / total:P1}")));
    }

    static void DuelTable()
    {
        Console.WriteLine($"\n{Duels} duels each, of four minutes at most. While circling, the two are close and neither has the other before his guns.");
        Console.WriteLine("  red   blue  armour  damage  red wins  blue wins  crashes  median  circling  red's missile hits  with a warning under 2.5 s");
        // Pairing only with blue <= red leaves out mirrored pairings such as novice against ace,
        // but keeps the equals.
        int[] pilots = [AiArena.Ace, AiArena.Regular, AiArena.Novice];
        foreach (var red in pilots)
            foreach (var blue in pilots.Where(blue => blue <= red))
                CompareInDuels(red, blue);

        Console.WriteLine("\nEquals with the armour and damage that rooms give them at the levels easy, normal and hard");
        CompareInDuels(20004, 20004, 0.5f, 0.85f);
        CompareInDuels(20008, 20008, 0.65f, 1.15f);
        CompareInDuels(AiArena.Ace, AiArena.Ace, 0.8f, 1.4f);
    }

    static void CompareInDuels(int red, int blue, float hpScale = 1, float damageScale = 1)
    {
        var (circling, frames) = (0, 0);
        // ToList makes the duels run here, once. Left lazy, each Sum below would fight them all
        // again, and Watch would go on adding to circling and frames, which are shared by all 40
        // duels of the row.
        var duels = Enumerable.Range(1, Duels).Select(seed => AiArena.Duel(seed, red, blue, hpScale, damageScale, afterFrame: Watch)).ToList();
        // Victims on the blue side are what red's missiles hit; blue's own hits are left out of
        // the last two columns.
        var hits = duels.SelectMany(duel => duel.MissileHits).Where(hit => hit.Victim == Camp.Blue).ToList();
        Console.WriteLine($"{red}  {blue}  {hpScale,6}  {damageScale,6}  {duels.Sum(duel => duel.ShotDown(Camp.Blue)),8}  {duels.Sum(duel => duel.ShotDown(Camp.Red)),9}  " +
            $"{duels.Sum(duel => duel.Crashes),7}  {duels.Select(duel => duel.Seconds).Order().ElementAt(Duels / 2),4:0} s  {circling / (float)frames,8:P0}  " +
            $"{hits.Count,18}  {hits.Count(hit => hit.Warning < 2.5f),26}");

        void Watch()
        {
            // Counts every watched frame, circling or not, as the divisor for the circling share.
            frames++;
            var brains = BattleContext.AiPlaneEntityList;
            // Squares are compared to spare a root: 1300 m becomes 1,690,000. One brain that is
            // farther away, or that can see its target, is enough for the frame not to count.
            if (brains.All(brain => brain.SqrDistanceToTarget < Close * Close && !brain.MajorStateMachine.FireStateMachine.PrepareFire.CanSeeTarget())) circling++;
        }
    }

    /// <summary>Forty planes that have found their targets. Their brains are then run here instead of by their controls, to time them alone.</summary>
    static void Cost()
    {
        const int Frames = 1800;
        // Twenty planes a side make the 40 brains. The result is ignored; only the state that the
        // fight leaves behind is wanted.
        AiArena.TeamFight(seed: 1, seconds: 30, planesPerSide: 20);
        var brainTime = TimeSpan.Zero;
        var frameTime = TimeSpan.Zero;
        var brainFrames = 0;
        var bytes = new SortedDictionary<AIPlaneStateType, long>();
        foreach (var brain in BattleContext.AiPlaneEntityList) brain.Control.Enabled = false;
        for (var frame = 0; frame < Frames; frame++)
        {
            var frameStart = Stopwatch.GetTimestamp();
            foreach (var brain in BattleContext.AiPlaneEntityList)
            {
                // Read before the brain runs, since running it may change the state, and the bytes
                // belong to what the weapons were doing at the start.
                var weapons = brain.MajorStateMachine.FireStateMachine.CurrentStateType;
                // The clock starts before the byte counter is read and stops after it is read
                // again, so the brain's time includes both readings, but the bytes cover only the
                // two calls between them.
                var (start, before) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
                brain.ExecuteMachine();
                // Flies the plane straight ahead by its speed times the frame's length, as its
                // control is switched off. Without this the brains would be deciding for planes
                // that this loop leaves standing.
                brain.AITrans.Translate(new Vector3(0, 0, brain.CurrentSpeed * Time.Delta));
                var allocated = GC.GetAllocatedBytesForCurrentThread() - before;
                brainTime += Stopwatch.GetElapsedTime(start);
                bytes[weapons] = bytes.GetValueOrDefault(weapons) + allocated;
                brainFrames++;
            }

            Engine.Step();
            frameTime += Stopwatch.GetElapsedTime(frameStart);
        }

        // Time per brain and frame, scaled to 40, so that lost planes don't flatter the figure:
        // 700 ms over 70,000 brain frames is 0.01 ms each, hence 0.4 ms a frame.
        Console.WriteLine($"\n40 brains with their shots: {brainTime.TotalMilliseconds / brainFrames * 40:0.000} ms a frame");
        // The plane count is a whole-number division: 70,000 brain frames over 1800 frames print
        // as 38.
        Console.WriteLine($"whole frame without drawing: {frameTime.TotalMilliseconds / Frames:0.00} ms with {brainFrames / Frames} planes on average");
        Console.WriteLine($"bytes in {Frames} frames, by what the weapons were doing: {string.Join(", ", bytes.Select(state => $"{state.Key} {state.Value}"))}");
    }

    static void Trace(int red, int blue, int seed)
    {
        var frame = 0;
        Console.WriteLine("seconds,what,x,y,z,state,armour");
        AiArena.Duel(seed, red, blue, afterFrame: () =>
        {
            // Keeps every sixth frame. Row counts 60 frames to the second, so the first rows are
            // at 0.1 s and there are ten samples a second.
            if (++frame % 6 != 0) return;
            foreach (var brain in BattleContext.AiPlaneEntityList)
                Row($"{brain.Unit.Camp}", brain.AITrans.Position, $"{brain.MajorStateMachine.FlyingStateType},{brain.PlaneAction.HP:0}");
            foreach (var missile in BattleContext.GetMissileList())
                Row("Missile", missile.Transform.Position, ",");
        });

        // The invariant culture keeps a decimal comma from splitting a column. The rest must hold
        // exactly one comma to fill the state and armour columns; missiles pass a bare one and
        // leave both empty.
        void Row(string what, Vector3 position, string rest) =>
            Console.WriteLine(FormattableString.Invariant($"{frame / 60f:0.0},{what},{position.X:0},{position.Y:0},{position.Z:0},{rest}"));
    }
}
