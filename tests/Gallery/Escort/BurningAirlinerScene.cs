/*
 * Joins an airliner at a place of its own and then sets its hit points to 350; base.Build has to
 * come first, as it opens the battlefield.
 */
using QX4.Tests;
using Zarn;

namespace Gallery.Escort;

public sealed class BurningAirlinerScene() : EscortScene("The airliner has lost half of its hit points", new Vector3(4560, 265, 1900), heading: 32, pitch: -3)
{
    public override float SecondsToPicture => 5;

    public override void Build()
    {
        base.Build();
        CfgDataCollection.GetEscortAirbusCfgData().BeforeStartTime = 3600; // until then it flies straight on
        Hurt(Join(EscortUnits.DescribeAirliner(), new Coord(new Vector3(4150, 270, 2060), new Vector3(0, 90, 0))), hp: 350);
    }
}
