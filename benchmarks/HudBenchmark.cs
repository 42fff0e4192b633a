/*
 * Watches a solo flight and reports how readable its HUD stayed. Begin sets mode, seed and
 * duration before it loads the scene, and OnUpdate then does nothing until the battlefield is
 * loaded and the HUD page is active. Each counted frame, Collect lists the visible texts and
 * markers with their screen areas, Compare checks them pair by pair and adds to overlaps, and
 * WatchLabels notes when a target's distance text appears or vanishes. When the seconds are used
 * up, Report prints the totals and the game quits.
 */
using Nexo;
using Zarn;
using Zarn.QX4;

namespace Benchmarks;

/// <summary>
/// Lets the test pilot play a mode, and lists what lay on each other on the HUD: two texts, or a marker or arrow on a text. The longest come first, with
/// the time at which each was last seen. It also counts the names and distances that were shown or hidden for a moment only, which looks like flicker.
/// </summary>
sealed class HudBenchmark : SceneBehaviour
{
    const float LeastAlpha = 0.35f; // what is fainter does not disturb
    const float LeastOverlap = 4;   // pixels
    const float MomentSeconds = 0.4f;
    const float LetterHeight = 0.6f; // as a share of the line

    /// <summary>
    /// The two names are in ordinal order, so a pair has one entry whichever of them is met first.
    /// </summary>
    readonly Dictionary<(string, string), (bool AreTexts, int Frames, float LastTime)> overlaps = [];
    readonly List<(string Name, bool IsText, Rect Area)> seen = [];
    readonly Dictionary<TargetRect, (bool AreShown, float Since)> labels = [];
    float secondsLeft;
    int flickers;
    int frames;
    int crowdedFrames;

    public static void Begin(GameMode mode, float seconds)
    {
        var benchmark = new WorldObject("Benchmark").AddComponent<HudBenchmark>();
        Engine.Keep(benchmark.WorldObject);
        (benchmark.secondsLeft, SoloFlight.Mode) = (seconds, mode);
        Rng.Seed(1);
        Scenes.Load("scene_Solo");
    }

    /// <summary>By now the last frame has been laid out.</summary>
    protected internal override void OnUpdate()
    {
        if (!BattlefieldMgr.Exist || !GameRoomMgr.Inst.FinishLoadBattlefield || BattleManager.IsGameOver || !PageMgr.IsPageActive("HUDPage")) return;
        Collect();
        Compare();
        WatchLabels();
        frames++;
        // Only frames that pass the check above use up the time; loading does not.
        if ((secondsLeft -= Time.Delta) > 0) return;
        Report();
        Engine.Quit();
    }

    static float AlphaOf(Graphic graphic)
    {
        var alpha = graphic.Color.A * graphic.Tint.A;
        // Multiplies in the groups from the graphic upwards. An opaque text under two groups of
        // 0.5 has 0.25 and counts as hidden.
        for (Transform? part = graphic.Transform; part.Exists(); part = part.Parent)
        {
            if (part.GetComponent<CanvasGroup>().OrNull() is not { IsOn: true } group) continue;
            alpha *= group.Alpha;
            if (group.IgnoreParentGroups) break;
        }

        return alpha;
    }

    static Rect AreaOf(Graphic graphic, Camera camera)
    {
        var rect = graphic.RectTransform.Rect;
        if (graphic is Text text)
        {
            var size = new Vector2(text.PreferredWidth, text.PreferredHeight * LetterHeight);
            if (text.HorizontalOverflow == HorizontalOverflow.Wrap) size.X = MathF.Min(size.X, rect.Width);
            // Alignment counts through a grid of three by three: 4 gives (1, 1) / 2, the middle,
            // and 0 gives (0, 2) / 2, none of the spare width but all of the spare height.
            var share = new Vector2((int)text.Alignment % 3, 2 - (int)text.Alignment / 3) / 2;
            rect = new Rect(rect.Min + (rect.Size - size) * share, size);
        }

        // Starts inside out, so the first corner sets both ends. All four are needed, as a turned
        // graphic's extremes can lie at any corner.
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var corner in (ReadOnlySpan<Vector2>)[rect.Min, rect.Max, new(rect.Min.X, rect.Max.Y), new(rect.Max.X, rect.Min.Y)])
        {
            var point = camera.WorldToScreenPoint(graphic.Transform.TransformPoint(new Vector3(corner, 0)));
            (min, max) = (Vector2.Min(min, new Vector2(point.X, point.Y)), Vector2.Max(max, new Vector2(point.X, point.Y)));
        }

        return new Rect(min, max - min);
    }

    /// <summary>The path below the page or the markers, without what differs between copies.</summary>
    static string NameOf(Transform part)
    {
        var name = part.WorldObject.Name;
        // Stops below the canvas or the topmost object: a Label in a Row(Clone) directly under the
        // canvas becomes Row/Label, and copies share one entry.
        for (var above = part.Parent; above.Exists() && above.Parent.Exists() && !above.GetComponent<Canvas>().Exists(); above = above.Parent) name = $"{above.WorldObject.Name}/{name}";
        return name.Replace("(Clone)", "");
    }

    void Collect()
    {
        seen.Clear();
        var screen = new Rect(Vector2.Zero, Screen.Size);
        foreach (var canvas in Canvas.All)
        {
            if (canvas.Mode != CanvasMode.Camera || canvas.Camera.OrNull() is not { } camera) continue;
            foreach (var graphic in canvas.Graphics)
            {
                var isText = graphic is Text { text.Length: > 0 };
                var isPointer = graphic is Image && canvas.WorldObject.Name == "Markers";
                if (!isText && !isPointer || !graphic.IsOn || graphic.IsCulled || AlphaOf(graphic) < LeastAlpha) continue;
                if (isPointer && graphic.WorldObject.Name is "Alias" or "Shade" or "Locked" or "Fill" or "Warning") continue; // behind their own texts
                var area = AreaOf(graphic, camera);
                if (Overlap(area, screen)) seen.Add((NameOf(graphic.Transform), isText, area));
            }
        }
    }

    /// <summary>
    /// Compares the common span on each axis, which is negative when they are apart. 0 to 10 and 5
    /// to 20 share 5, which is enough; 0 to 10 and 7 to 20 share 3, which is not.
    /// </summary>
    static bool Overlap(Rect a, Rect b) =>
        MathF.Min(a.Max.X, b.Max.X) - MathF.Max(a.Min.X, b.Min.X) > LeastOverlap && MathF.Min(a.Max.Y, b.Max.Y) - MathF.Max(a.Min.Y, b.Min.Y) > LeastOverlap;

    void Compare()
    {
        var isCrowded = false;
        for (var i = 0; i < seen.Count; i++)
            for (var j = 0; j < i; j++)
            {
                var (a, b) = (seen[i], seen[j]);
                if (!a.IsText && !b.IsText || !Overlap(a.Area, b.Area)) continue;
                var pair = string.CompareOrdinal(a.Name, b.Name) < 0 ? (a.Name, b.Name) : (b.Name, a.Name);
                overlaps[pair] = (a.IsText && b.IsText, overlaps.GetValueOrDefault(pair).Frames + 1, Time.Now);
                isCrowded |= a.IsText && b.IsText;
            }

        if (isCrowded) crowdedFrames++;
    }

    void WatchLabels()
    {
        foreach (var unit in BattleContext.GetAllUnits())
        {
            var rect = TargetRectMgr.Inst.OrNull()?.GetTargetRect(unit.HashCode);
            if (!rect.Exists() || !rect.IsOn) continue;
            var areShown = AlphaOf(rect.DistanceText!) >= LeastAlpha;
            var (wereShown, since) = labels.GetValueOrDefault(rect);
            if (areShown == wereShown) continue;
            // Shown at 10.0 s and hidden at 10.3 s makes one flicker. A label not met before
            // counts as hidden.
            if (Time.Now - since < MomentSeconds) flickers++;
            labels[rect] = (areShown, Time.Now);
        }
    }

    void Report()
    {
        Console.WriteLine($"Two texts lay on each other in {crowdedFrames} of {frames} frames ({100f * crowdedFrames / frames:0.0} %). {flickers} names changed for a moment only.");
        // Tuples compare item by item: pairs of two texts come first, then those with a marker,
        // each sorted by frame count and then by last time.
        foreach (var ((a, b), (_, count, time)) in overlaps.OrderByDescending(pair => pair.Value).Take(30)) Console.WriteLine($"{count,6} frames, last at {time,5:0.0} s: {a} and {b}");
    }
}
