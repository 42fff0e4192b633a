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
        new("loading does not end", 150, now => now.IsLoading),
        new("no plane, and nobody to watch", 30, now => now.IsInBattle && !now.HasPlane && !now.IsWatching && !now.HasFilm && !now.IsCovered),
        new("a plane, but no HUD", 12, now => now.HasPlane && !now.HasFilm && !now.IsCovered && !Moment.IsOpen("HUDPage")),
        new("a plane, but no camera", 15, now => now.HasPlane && !now.Eye.Exists()),
        new("the camera does not follow the plane", 15, now => now.MetresToPlane > 600 && !now.HasFilm && !now.IsCovered && !now.IsWatching),
        new("the plane is nowhere", 0, now => now.HasPlane && !float.IsFinite(now.Plane!.Transform.Position.LengthSquared())),
        new("the game is paused without a reason", 25, now => TimeEx.IsPaused && !now.IsCovered),
        new("nothing to press", 60, now => !now.IsInBattle && !now.IsLoading && !Input.IsPointerCaptured && Target.FindAll().Count == 0),
        new("the result can't be left", 40, now => now.HasResult && Target.FindAll().Count == 0),
    ];
}
