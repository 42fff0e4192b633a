using static ModelMaker.Paint.Layers;
using static ModelMaker.Places.InstrumentPanel;

namespace ModelMaker.Places;

/// <summary>The cockpit's paint: dial faces, labels, lamps, screws and the switch panels of the side consoles.</summary>
public sealed class CockpitPaint(Lettering lettering)
{
    /// <summary>The last mark of the speed dial, in km/h as the HUD shows them: "SpeedDashboardMax" in planePilotCfg, which is in m/s.</summary>
    const float TopSpeed = 1600;

    /// <summary>The speed of a full turn of the needle.</summary>
    const float FullTurnSpeed = TopSpeed * 360 / 315;

    static readonly Vector3 white = new(0.5f), green = new(0.08f, 0.9f, 0.22f), amber = new(0.9f, 0.36f, 0.02f), red = new(0.8f, 0.03f, 0.02f), unlit = new(0.0006f);
    static readonly string[] points = ["N", "3", "6", "E", "12", "15", "S", "21", "24", "W", "30", "33"];
    static readonly string[] keys = ["COM", "NAV", "IFF", "A-A", "A-G", "HDG", "ALT", "RDR", "ECM", "ENT"];
    static readonly string[] consoles = ["FUEL", "ENGINE", "TRIM", "LIGHTS", "OXYGEN", "RADIO", "RADAR", "CANOPY"];
    static readonly (string Text, Vector3 Colour)[] lamps =
        [("ARM", green), ("HYD", green), ("GEN", green), ("FIRE", red * 0.03f), ("FUEL", amber * 0.03f), ("RWR", amber)];

    public Coat Coat => new("Grey",
        All(Rgb(0x4d545b)),
        On("Panel", PaintPanel),
        On("Shield", (in Spot s, Vector3 _) => Rgb(0x2b2d30) * (1 + 0.25f * Noise.Soft(s.Position.X * 260, s.Position.Z * 260, 3))),
        On("Frame", (in Spot s, Vector3 _) => Rivets(s, Rgb(0x3d4247), s.Place.X * 44)),
        On("Sill", (in Spot s, Vector3 _) => Rivets(s, Rgb(0x474d53), s.Position.Z / 0.06f)),
        On("Wall", Site.Ribs(Vector3.UnitZ, 0.16f, 0.18f)),
        On("Console", PaintConsole),
        On("SpeedDial", PaintSpeedDial),
        On("GyroDial", PaintGyro),
        On("CompassDial", PaintCompass),
        On("SmallDial", PaintSmallDial),
        On("Keypad", PaintKeypad),
        On("Lamps", PaintLamps));

    Vector3 PaintPanel(in Spot spot, Vector3 colour)
    {
        var place = PlaceOf(spot.Position);
        var mirrored = place with { X = MathF.Abs(place.X) };
        foreach (float seam in (float[])[0.211f, 0.459f]) colour = Vector3.Lerp(colour, Rgb(0x121416), spot.Inside(MathF.Abs(mirrored.X - seam) - 0.001f));
        foreach (var screw in (Vector2[])[new(0.067f, 0.03f), new(0.067f, -0.09f), new(0.197f, 0.03f), new(0.197f, -0.09f), new(0.472f, 0.012f), new(0.472f, -0.085f)])
            colour = Screw(spot, colour, mirrored - screw);

        float stripe = (mirrored.X + place.Y) / 0.02f;
        var warning = Vector3.Lerp(Rgb(0x161718), Rgb(0xf2b620), spot.Inside((MathF.Abs(stripe - MathF.Round(stripe)) - 0.25f) * 0.014f));
        colour = Vector3.Lerp(colour, warning, spot.Inside(Box(mirrored - new Vector2(0.495f, 0.04f), new(0.026f, 0.011f))));
        return Vector3.Lerp(colour, white * 0.5f, lettering.Ink(place.X < 0 ? "RPM" : "FUEL", place - new Vector2(MathF.CopySign(SmallDial.X, place.X), -0.088f), 0.011f));
    }

    Vector3 PaintConsole(in Spot spot, Vector3 colour)
    {
        var (row, along) = FighterCockpit.ConsoleRowAt(spot.Position.Z);
        var place = new Vector2(spot.Position.X - MathF.CopySign(FighterCockpit.ConsoleMiddle, spot.Position.X), along);
        var half = new Vector2(0.11f, FighterCockpit.ConsoleRow / 2 - 0.004f);
        colour = Vector3.Lerp(colour, Rgb(0x24272a), spot.Inside(Box(place, half)));
        colour = Screw(spot, colour, Vector2.Abs(place) - half + new Vector2(0.011f));
        string title = consoles[(Math.Abs(row) + (spot.Position.X > 0 ? 4 : 0)) % consoles.Length];
        return Vector3.Lerp(colour, white * 0.5f, lettering.Ink(title, place - new Vector2(0, 0.04f), 0.015f));
    }

    Vector3 PaintSpeedDial(in Spot spot, Vector3 _)
    {
        var place = PlaceOf(spot.Position) - SpeedDial;
        float speed = Bearing(place) / 360 * FullTurnSpeed, step = 200 / FullTurnSpeed * 360;
        var colour = Vector3.Lerp(unlit, speed < 400 ? amber : speed < 1440 ? green * 0.6f : red, speed < TopSpeed ? spot.Inside(MathF.Abs(place.Length() - 0.0565f) - 0.002f) : 0);
        float ink = speed < TopSpeed + 10 ? MathF.Max(Ticks(spot, place, step, 0.046f), Ticks(spot, place, step / 4, 0.052f)) : 0;
        for (int i = 0; i <= 8; i++) ink = MathF.Max(ink, lettering.Ink($"{i * 2}", place - Towards(i * step) * 0.035f, 0.012f));
        return Vector3.Lerp(colour, white, MathF.Max(ink, 0.5f * lettering.Ink("×100", place + new Vector2(0, 0.017f), 0.007f)));
    }

    static Vector3 PaintGyro(in Spot spot, Vector3 _)
    {
        var place = PlaceOf(spot.Position) - GyroDial;
        var colour = Vector3.Lerp(new Vector3(0.004f, 0.04f, 0.26f), new Vector3(0.035f, 0.009f, 0.001f), spot.Inside(place.Y));
        float ink = MathF.Max(spot.Inside(MathF.Abs(place.Y) - 0.0009f), place.Y > 0 ? Ticks(spot, place, 15, 0.05f) : 0);
        for (int rung = 1; rung <= 3; rung++) ink = MathF.Max(ink, spot.Inside(Box(Vector2.Abs(place) - new Vector2(0, rung * 0.012f), new(rung == 2 ? 0.018f : 0.009f, 0.0006f))));
        return Vector3.Lerp(colour, white, ink);
    }

    Vector3 PaintCompass(in Spot spot, Vector3 _)
    {
        var place = PlaceOf(spot.Position) - CompassDial;
        int point = (int)MathF.Round(Bearing(place) / 30) % points.Length;
        var upright = new Vector3(place, 0).Turned(0, 0, point * 30).AsVector2() - new Vector2(0, 0.038f);
        var colour = Vector3.Lerp(unlit, white, MathF.Max(Ticks(spot, place, 30, 0.049f), Ticks(spot, place, 10, 0.053f)));
        return Vector3.Lerp(colour, point == 0 ? amber : white, lettering.Ink(points[point], upright, point % 3 == 0 ? 0.016f : 0.009f));
    }

    static Vector3 PaintSmallDial(in Spot spot, Vector3 _)
    {
        var place = PlaceOf(spot.Position);
        place = place with { X = MathF.Abs(place.X) } - SmallDial;
        float needle = spot.Inside(Box(new Vector3(place, 0).Turned(0, 0, 35).AsVector2() - new Vector2(0, 0.011f), new(0.0012f, 0.015f)));
        var colour = Vector3.Lerp(unlit, green * 0.6f, Bearing(place) < 90 ? spot.Inside(MathF.Abs(place.Length() - 0.031f) - 0.002f) : 0);
        return Vector3.Lerp(colour, white, MathF.Max(needle, Ticks(spot, place, 30, 0.025f)));
    }

    Vector3 PaintKeypad(in Spot spot, Vector3 _)
    {
        var place = PlaceOf(spot.Position) - Keypad;
        if (place.Y > 0.012f)
        {
            var window = place - new Vector2(0, 0.025f);
            var glass = Vector3.Lerp(unlit, green * 0.006f, spot.Inside(Box(window, new(0.098f, 0.011f))));
            return Vector3.Lerp(glass, green, lettering.Ink("UHF 243.00    TCN 27X", window, 0.012f));
        }

        int column = Math.Clamp((int)MathF.Round(place.X / 0.04f), -2, 2), row = place.Y > -0.013f ? 0 : 1;
        var onKey = place - new Vector2(column * 0.04f, -0.001f - row * 0.024f);
        var key = Vector3.Lerp(unlit, new Vector3(0.012f), spot.Inside(Box(onKey, new(0.017f, 0.0095f))));
        return Vector3.Lerp(key, white * 0.6f, lettering.Ink(keys[row * 5 + column + 2], onKey, 0.0095f));
    }

    Vector3 PaintLamps(in Spot spot, Vector3 _)
    {
        int row = Math.Min((int)(spot.Place.Y * 3), 2);
        var place = new Vector2((spot.Place.X - 0.5f) * 0.074f, ((row + 0.5f) / 3 - spot.Place.Y) * 0.06f);
        var (text, light) = lamps[row + (spot.Position.X > 0 ? 3 : 0)];
        return Vector3.Lerp(Vector3.Lerp(unlit, light * 0.015f, spot.Inside(Box(place, new(0.034f, 0.0082f)))), light, lettering.Ink(text, place, 0.011f));
    }

    static Vector3 Rivets(in Spot spot, Vector3 colour, float count)
    {
        float across = spot.Place.Y * 8 % 2 - 0.5f; // a row on every other side of the bar
        return Screw(spot, colour, new Vector2((count - MathF.Round(count)) * 0.05f, across * 0.04f));
    }

    static Vector3 Screw(in Spot spot, Vector3 colour, Vector2 place) =>
        Vector3.Lerp(Vector3.Lerp(colour, Rgb(0x101112), spot.Inside(place.Length() - 0.0055f)), Rgb(0x858a8e), spot.Inside(place.Length() - 0.0035f));

    /// <summary>Marks around a dial, from a radius outwards.</summary>
    static float Ticks(in Spot spot, Vector2 place, float everyDegrees, float from)
    {
        float steps = Bearing(place) / everyDegrees, aside = MathF.Abs(steps - MathF.Round(steps)) * everyDegrees * Maths.Pi / 180 * place.Length();
        return spot.Inside(MathF.Max(aside - 0.0007f, from - place.Length()));
    }

    /// <summary>Degrees clockwise from the top.</summary>
    static float Bearing(Vector2 place) => (MathF.Atan2(place.X, place.Y) * 180 / Maths.Pi + 360) % 360;

    static Vector2 Towards(float bearing) => Vector3.UnitY.Turned(0, 0, -bearing).AsVector2();

    static float Box(Vector2 place, Vector2 half) => MathF.Max(MathF.Abs(place.X) - half.X, MathF.Abs(place.Y) - half.Y);
}
