namespace Gallery.Carrier;

/// <summary>The carrier as a pilot sees it who passes it close by.</summary>
public sealed class DroneCarrierScene : CarrierScene
{
    public override string Title => "The flying carrier from 200 metres";

    public override void Build() => BuildCarrier(new Vector3(-330, 90, 250), new Vector3(0, 10, 0));
}
