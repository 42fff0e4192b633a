namespace OrrinEngine;

/// <summary>The positions of everything on an airfield, in metres along the runway and to its left.</summary>
public static class AirfieldLayout
{
    /// <summary>How far the approach lights reach beyond each end of the runway.</summary>
    public const float Approach = 210;

    const float Taxiway = 95, HalfWay = 9;

    /// <summary>Metres from the runway to the gates of the buildings: behind the apron on the left, and of the two rows of shelters on the right.</summary>
    const float LeftGates = 160, RightGates = -112;

    const float TerminalFront = 372;

    const float ShelterStep = 44;

    static readonly float[] shelterRows = [-480, 600];

    /// <summary>The paved areas except for the runway. Later ones lie on top of earlier ones.</summary>
    public static IEnumerable<Paving> Pavings(Airfield field)
    {
        yield return field.HasTerminal ? new(new(0, 235), new(820, 135), IsApron: true) : new(new(0, 132), new(557, 32), IsApron: true);
        foreach (var row in field.HasTerminal ? [] : shelterRows)
        {
            yield return new(new(row, RightGates + 18), new(3 * ShelterStep, 22), IsApron: true);
            yield return new(new(row - 2.5f * ShelterStep, -48), new(HalfWay, 26));
            yield return new(new(row + 2.5f * ShelterStep, -48), new(HalfWay, 26));
        }

        var end = field.RunwayLength / 2 - HalfWay;
        for (var i = -3; i <= 3; i += 2) yield return new(new(i * end / 3, Taxiway / 2), new(HalfWay, Taxiway / 2));
        yield return new(new(0, Taxiway), new(end + HalfWay, HalfWay));
    }

    /// <summary>All buildings, with the middle of the runway at zero and z along it.</summary>
    internal static Mesh Buildings(Airfield field)
    {
        var site = new AirfieldBuildings();
        if (field.HasTerminal) return Airport(site);
        foreach (var row in shelterRows)
            for (var i = -2; i <= 2; i++)
                site.At(row + i * ShelterStep, RightGates).Shelter();

        for (var i = 0; i < 4; i++) site.At(-520 + i * ShelterStep, LeftGates).Shelter();
        foreach (var along in (float[])[-290, -205, 250, 335]) site.At(along, LeftGates).Hall();
        foreach (var along in (float[])[-105, 120]) site.At(along, LeftGates + 8).Offices();
        foreach (var along in (float[])[415, 437, 459]) site.At(along, LeftGates + 22).Tank();
        foreach (var along in (float[])[-345, -150, -45, 60, 190, 390]) site.At(along, LeftGates + 2).Floodlight();
        foreach (var along in (float[])[-360, -90, -82, 398, 406]) site.At(along, LeftGates - 14).Tanker();
        site.At(0, LeftGates + 12).Tower();
        site.At(60, -150).Radar();
        return site.Finish();
    }

    static Mesh Airport(AirfieldBuildings site)
    {
        site.At(0, TerminalFront).Terminal();
        site.At(-420, TerminalFront).Tower();
        site.At(-640, TerminalFront + 40).Radar();
        foreach (var along in (float[])[480, 580, 680, 780]) site.At(along, TerminalFront).Hall();
        foreach (var along in (float[])[-520, -545, -570]) site.At(along, TerminalFront + 20).Tank();
        foreach (var along in (float[])[-360, -120, 120, 360, 530, 730]) site.At(along, TerminalFront - 6).Floodlight();
        foreach (var along in (float[])[-330, -260, -80, 70, 130, 300]) site.At(along, TerminalFront - 30).Tanker();
        return site.Finish();
    }
}
