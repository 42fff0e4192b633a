/*
 * Joins the relief unit at a given place and heading after base.Build has opened the battlefield;
 * its own behaviour does the rest.
 */
using QX4.Tests;
using Zarn;

namespace Gallery.Escort;

public sealed class ReliefFlightScene() : EscortScene("The relief arrives over the city", new Vector3(-60, 640, 2000), heading: 345, pitch: -6)
{
    public override float SecondsToPicture => 2.5f;

    public override void Build()
    {
        base.Build();
        Join(EscortUnits.DescribeRelief(), new Coord(new Vector3(-560, 700, 2020), new Vector3(0, 68.1f, 0)));
    }
}
