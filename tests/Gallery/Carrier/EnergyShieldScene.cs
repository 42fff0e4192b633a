/*
 * Shows the carrier from far off while Change repeats one cycle: GodMode on, 50 strikes on the
 * shield's sphere, GodMode off, a pause of 3 s.
 */
using System.Collections;
using QX4.Tests;
using Zarn;
using Zarn.QX4;

namespace Gallery.Carrier;

/// <summary>The carrier from 3,000 metres. Its shield rises, is struck, falls, and rises again.</summary>
public sealed class EnergyShieldScene : CarrierScene
{
    public override string Title => "The carrier's energy shield from 3,000 metres";

    public override float SecondsToPicture => 4;

    public override void Build()
    {
        var camera = BuildCarrier(new Vector3(-2200, 260, 2050), new Vector3(0, 0, 0));
        camera.StartRoutine(Change());
    }

    IEnumerator Change()
    {
        while (true)
        {
            Update(CarrierUnits.Carrier, CloudMsgKey.GodMode, 1);
            // 50 strikes at 0.16 s take 8 s, so the picture at 4 s falls halfway through them.
            for (var i = 0; i < 50; i++)
            {
                yield return new WaitSeconds(0.16f);
                // Negative x and positive z keep the strikes on the camera's side, and the unequal
                // remainders vary the points.
                var way = Vector3.Normalize(new Vector3(-1.2f + 0.06f * (i % 9), 0.3f - 0.05f * (i % 7), 0.9f + 0.03f * (i % 11)));
                Shield.Inst.AddInteractionData(FromShip(way * Shield.SphereRadius));
            }

            Update(CarrierUnits.Carrier, CloudMsgKey.GodMode, 0);
            yield return new WaitSeconds(3);
        }
    }
}
