using Zarn;

namespace Restless;

/// <summary>Something that must not be true for long.</summary>
/// <param name="Finding">What is wrong then.</param>
/// <param name="Seconds">How long it may be true.</param>
/// <param name="IsSure">It can't be a false alarm.</param>
sealed record Question(string Finding, double Seconds, Func<Moment, bool> IsTrue, bool IsSure = true)
{
    public static readonly Question[] All =
    [
        new("the film does not end", 75, now => now.HasFilm),
        new("loading does not end", 90, now => now.IsLoading),
        new("the flight does not begin", 90, _ => Moment.IsOpen("CurtainPage")),
        new("the way into a battle does not end", 75, _ => Moment.IsOnTheWay, IsSure: false),
        new("no plane, and nobody to watch", 75, now => now.IsInBattle && !now.HasPlane && !now.IsWatching && !now.HasFilm && !now.IsCovered),
        new("the next plane does not come", 110, now => now.HasLivesLeft && !now.HasPlane && !now.HasFilm && !now.IsCovered), // a round lasts 90 s
        new("a plane, but no HUD", 12, now => now.HasPlane && !now.HasFilm && !now.IsCovered && !Moment.IsOpen("HUDPage")),
        new("a plane, but no camera", 15, now => now.HasPlane && !now.Eye.Exists()),
        new("the camera does not follow the plane", 15, now => now.MetresToPlane > 600 && !now.HasFilm && !now.IsCovered && !now.IsWatching),
        new("the picture stays black", 45, now => now.IsInBattle && now.IsBlack && !now.IsCovered, IsSure: false), // some stall for 15 s before a film
        new("the plane is nowhere", 0, now => now.HasPlane && !float.IsFinite(now.Plane!.Transform.Position.LengthSquared())),
        new("the game is paused without a reason", 25, now => TimeEx.IsPaused && !now.IsCovered && !Moment.IsOpen("GuidePage")),
        new("nothing to press", 45, now => !now.IsInBattle && !now.IsLoading && !Input.IsPointerCaptured && Target.FindAll().Count == 0),
        new("more pilots than seats", 5, now => now.HasTooManyPilots),
        new("a seat among friends is empty", 15, now => now.HasEmptySeat && !now.HasResult),
        new("the result can't be left", 40, now => now.HasResult && Target.FindAll().Count == 0),
        new("a button does nothing", 0, now => now.RepeatedClicks > 25 && !now.IsInBattle, IsSure: false),
        new("an older profile has replaced a newer one", 0, Falls(() => ProfileProxyCache.SN)),
        new("battles leave objects behind", 0, new Growth(() => WorldObject.FindComponents<Component>(includeInactive: true).Count).IsSeen, IsSure: false),
        new("battles leave script objects behind", 0, new Growth(new ScriptMemory().Measure).IsSeen, IsSure: false),
        new("battles leave memory behind", 0, new Growth(MeasureMemory).IsSeen, IsSure: false), // after scripts have let go of what it counts
    ];

    /// <summary>In bytes, without the interface's atlas. That doubles whenever the player has seen enough new pages.</summary>
    static double MeasureMemory()
    {
        Assets.UnloadUnused(); // as each change of scene does in a window
        return GC.GetTotalMemory(forceFullCollection: true) - (double)InterfaceAtlas.Texture.Pixels.Length * sizeof(int);
    }

    /// <summary>True when a number is less than at the last look. Zero means that there is none.</summary>
    static Func<Moment, bool> Falls(Func<long> read)
    {
        var last = 0L;
        return _ =>
        {
            var before = last;
            last = read();
            return last != 0 && last < before;
        };
    }
}
