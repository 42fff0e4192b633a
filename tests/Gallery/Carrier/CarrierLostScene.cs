using System.Collections;
using QX4.Tests;
using Zarn.QX4;

namespace Gallery.Carrier;

/// <summary>The end of the carrier: its engines burn out one by one, then the core, and the ship breaks apart and falls.</summary>
public sealed class CarrierLostScene : CarrierScene
{
    public override string Title => "The end of the flying carrier";

    public override float SecondsToPicture => 8.6f;

    public override void Build() => BuildCarrier(new Vector3(-1050, 130, -700), new Vector3(0, -60, 0)).StartRoutine(Lose());

    IEnumerator Lose()
    {
        yield return new WaitSeconds(0.5f);
        for (var i = 0; i < 7; i++)
        {
            Update(CarrierUnits.Engine + i, CloudMsgKey.HP, 0f);
            yield return new WaitSeconds(0.7f);
        }

        Update(CarrierUnits.Carrier, CloudMsgKey.HP, 0f);
    }
}
