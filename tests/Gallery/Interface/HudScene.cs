/*
 * Builds a mock fighter display over a landscape seen from a banked camera. Build sets up the
 * world, the camera and the canvas, then hands the canvas root to one helper for each group of
 * parts. Every helper places its parts by fixed offsets from a corner, an edge or the middle,
 * mostly through the extensions in Look. The figures here are constants; only the ladder, the
 * heading strip, the tapes and the radar move, each in its own OnUpdate.
 */
using static Gallery.Interface.Look;

namespace Gallery.Interface;

/// <summary>Everything a pilot reads, over a bright sky.</summary>
public sealed class HudScene : GalleryScene
{
    public override string Title => "Cockpit display";

    public override void Build()
    {
        new WorldObject("Landscape").AddComponent<OrrinEngine.Landscape>();
        var camera = AddCamera(new Vector3(-5200, 900, -5200), default);
        // The last angle banks the view by 12 degrees. SamplePitchLadder swings its lines around a
        // roll of 12.6, so change the two together or the lines no longer match the horizon.
        camera.Transform.Euler = new Vector3(4, 42, 12);
        (camera.FarthestNear, camera.Far) = (10, 30_000);
        var root = AddCanvas(camera).Transform;
        AddInstruments(root);
        AddFigures(root);
        AddTarget(root, 207, 166, 70, Enemy, "Беркут-21", "4.2 km", isLocked: true);
        AddTarget(root, -192, 235, 52, Enemy, "风暴使者", "7.9 km", isLocked: false);
        AddTarget(root, 90, 307, 46, Friend, "Ngọc Ánh", "2.6 km", isLocked: false);
        // Placed from the root, not from the target's area: it shares the x of 207 with the locked
        // target above and has to be moved along with it.
        root.Label("LOCK", 30, Enemy, Middle, 207, 82, title: true, spacing: 3).Outlined();
        AddWarning(root, "РАКЕТА СЗАДИ");
        AddScore(root);
        AddFeed(root);
    }

    /// <summary>Sight, scales, radar and stores.</summary>
    internal static void AddInstruments(Transform root)
    {
        // The ladder, the marker and both tapes share the centre height of 22, which keeps the
        // sight level with the readings.
        root.Area(Middle, 0, 22, 630, 510).WorldObject.AddComponent<SamplePitchLadder>();
        AddMarker(root);
        AddHeading(root);
        root.Area(Middle, -435, 22, 130, 390).WorldObject.AddComponent<SampleTape>().Set("KM/H", 871.6f, 50, isRight: false);
        root.Area(Middle, 435, 22, 130, 390).WorldObject.AddComponent<SampleTape>().Set("ALT M", 12450, 500, isRight: true);
        root.Area(BottomLeft, 21, 33, 246, 246).WorldObject.AddComponent<SampleRadar>();
        root.Label("20 km", 21, Hud, BottomLeft, 238, 12).Outlined();
        AddBar(root, "HULL", 0.86f, Hud, 66);
        AddBar(root, "FUEL", 0.41f, Warning, 18);
        AddWeapons(root);
    }

    static void AddMarker(Transform root)
    {
        // The first pass draws everything dark and 2.5 units wider, the second draws the green on
        // top, which leaves a thin dark rim around each shape.
        foreach (var (color, extra) in new[] { (Dark.WithAlpha(0.5f), 2.5f), (Hud, 0) })
        {
            root.Image("RingSmall", color, Middle, 0, 22, 36 + extra, 36 + extra);
            root.Stroke(new(-36, 22), new(-17, 22), 2.4f + extra, color);
            root.Stroke(new(17, 22), new(36, 22), 2.4f + extra, color);
            root.Stroke(new(0, 39), new(0, 50), 2.4f + extra, color);
        }
    }

    static void AddHeading(Transform root)
    {
        root.Area(Top, 0, -30, 528, 66).WorldObject.AddComponent<HeadingTape>();
        root.Image("Triangle", Warning, Top, 0, -90, 18, 15);
        // A fixed text that agrees with the middle of HeadingTape's swing; a new heading must be
        // set in both places.
        root.Label("276°", 33, Hud, Top, 0, -104, title: true).Outlined();
    }

    static void AddFigures(Transform root)
    {
        root.Label("M 0.84", 25, Hud, Middle, -435, -222, title: true).Outlined();
        root.Label("G 3.2", 25, Hud, Middle, -435, -255, title: true).Outlined();
        root.Label("R 1 280", 25, Hud, Middle, 435, -222, title: true).Outlined();
        root.Label("VS +14", 25, Hud, Middle, 435, -255, title: true).Outlined();
    }

    /// <summary>
    /// Size is the side of the square frame; the corner marks, the diamond and the distances to
    /// both labels are derived from it.
    /// </summary>
    internal static void AddTarget(Transform root, float x, float y, float size, Color color, string name, string distance, bool isLocked)
    {
        var area = root.Area(Middle, x, y, size, size);
        foreach (var (corner, turn) in new[] { (TopLeft, 0), (BottomLeft, 90), (BottomRight, 180), (TopRight, 270) })
        {
            var mark = area.Image("Corner", color, TopLeft, 0, 0, size * 0.28f, size * 0.28f).Outlined(1.2f);
            // Only the anchors move to the other corner. The pivot stays at the mark's own top
            // left, so the turn swings the mark around the frame's corner and its arms point
            // inwards: 90 degrees turns right and down into up and right, as the bottom left
            // needs.
            mark.RectTransform.AnchorMin = mark.RectTransform.AnchorMax = corner;
            mark.Transform.LocalEuler = new Vector3(0, 0, turn);
        }

        if (isLocked) area.Image("Diamond", color, Middle, 0, 0, size * 0.72f, size * 0.72f);
        // The label's lower edge is measured from the frame's bottom, so size + 4 leaves a gap of
        // 4 above the frame. The distance mirrors this below it.
        area.Label(name, 22, color, Bottom, 0, size + 4).Outlined();
        area.Label(distance, 24, color, Top, 0, -size - 4, title: true).Outlined();
    }

    static void AddWarning(Transform root, string words)
    {
        var plate = root.Image("Plate", Color.Parse("#C02018D9"), Middle, 0, -303, 450, 60);
        // Sizes of 0 stretch the frame over the whole plate.
        plate.Transform.Image("PlateFrame", Color.Parse("#FFB0A0"), Middle, 0, 0, 0, 0);
        plate.Transform.Label(words, 36, Ink, Middle, 0, 0, title: true, spacing: 2.2f).WorldObject.AddComponent<Shadow>().EffectDistance = new Vector2(1.5f, -1.5f);
    }

    static void AddScore(Transform root)
    {
        root.Image("Soft", Dark.WithAlpha(0.42f), TopLeft, 12, -9, 480, 111);
        root.Image("Jet", Friend, TopLeft, 36, -30, 39, 39);
        root.Label("BLUE 14 <color=#F2F6FA>:</color> <color=#FF5A48>11 RED</color>", 33, Friend, TopLeft, 84, -27, title: true).Outlined();
        root.Label("08:42", 33, Ink, TopLeft, 402, -27, title: true).Outlined();
        root.Label("Захват базы · Carrier strike", 22, Ink, TopLeft, 39, -76).Outlined();
    }

    static void AddFeed(Transform root)
    {
        var y = -22f;
        // Each row is laid out from right to left, because the names differ in width and only the
        // right edge is fixed.
        foreach (var (by, who, byColor, whoColor) in new[] { ("Falcon-7", "Беркут-21", Friend, Enemy), ("疾風", "Viper", Friend, Enemy), ("Sói Bạc", "미르 05", Enemy, Friend) })
        {
            var loser = root.Label(who, 24, whoColor, TopRight, -30, y).Outlined();
            // The left edge of the loser's name. For a name 100 wide x is -130, the missile's
            // centre lies at -156 and the other name ends at -184.
            var x = -30 - loser.PreferredWidth;
            var missile = root.Image("Missile", Warning, Middle, 0, 0, 13, 26);
            // The pivot stays in the middle, so the quarter turn below lays the missile on its
            // side without shifting its centre.
            missile.RectTransform.AnchorMin = missile.RectTransform.AnchorMax = TopRight;
            missile.RectTransform.AnchoredPosition = new Vector2(x - 26, y - 17);
            missile.Transform.LocalEuler = new Vector3(0, 0, -90);
            root.Label(by, 24, byColor, TopRight, x - 54, y).Outlined();
            y -= 36;
        }
    }

    /// <summary>
    /// Share is a fraction above 0 and up to 1. A share of 0 would give the fill a width of 0,
    /// which Area takes as the parent's full width.
    /// </summary>
    static void AddBar(Transform root, string name, float share, Color color, float y)
    {
        root.Label(name, 21, Ink, BottomLeft, 303, y + 12, spacing: 1).Outlined();
        var value = root.Label($"{share * 100:0}%", 24, color, BottomLeft, 303, y + 10, title: true).Outlined();
        // Labels are 600 wide by default. Cutting this one to the track's 225 makes the right
        // alignment end at the track's right end.
        value.RectTransform.SizeDelta = new Vector2(225, value.RectTransform.SizeDelta.Y);
        value.Alignment = Alignment.LowerRight;
        var track = root.Image("Round", Dark.WithAlpha(0.55f), BottomLeft, 303, y, 225, 12);
        track.PixelsPerUnitMultiplier = 1.4f;
        // Grows from the left edge: a share of 0.86 gives a width of 193.5 out of 225.
        var fill = track.Transform.Image("Round", color, Left, 0, 0, 225 * share, 12);
        fill.PixelsPerUnitMultiplier = 1.4f;
    }

    static void AddWeapons(Transform root)
    {
        // Left edge of the first plate, counted from the right side of the screen. Plates are 132
        // wide and 141 apart, so the fourth starts at -159 and ends 27 short of the edge; another
        // weapon needs a start 141 further left.
        var x = -582f;
        foreach (var (sign, name, count, isChosen) in new[] { ("Shell", "CANNON", 480, false), ("Missile", "IR AAM", 4, true), ("Missile", "RADAR", 2, false), ("Flare", "DECOY", 24, false) })
        {
            var plate = root.Image("Plate", isChosen ? Color.Parse("#0D3A2ACC") : Dark.WithAlpha(0.6f), BottomLeft, 0, 21, 132, 117);
            // Image ties the anchors to the same corner as the pivot. Here the pivot stays bottom
            // left while the anchors go to the bottom right, so the position has to be set again
            // afterwards.
            plate.RectTransform.AnchorMin = plate.RectTransform.AnchorMax = BottomRight;
            plate.RectTransform.AnchoredPosition = new Vector2(x, 21);
            plate.Transform.Image("PlateFrame", isChosen ? Hud : Color.Parse("#9FB4C480"), Middle, 0, 0, 0, 0);
            var icon = plate.Transform.Image(sign, isChosen ? Hud : Ink, TopLeft, 15, -21, sign == "Flare" ? 36 : 24, sign == "Flare" ? 36 : 48);
            icon.PreserveAspect = true;
            plate.Transform.Label($"{count}", 39, isChosen ? Hud : Ink, TopRight, -12, -14, title: true);
            plate.Transform.Label(name, 21, isChosen ? Hud : Color.Parse("#C8D4DE"), Bottom, 0, 7, spacing: 0.7f);
            x += 141;
        }
    }
}
