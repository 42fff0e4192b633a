/*
 * Once the city is loaded, readies the elevator's effect with OnBuildUnit and then damages it,
 * seen from below with a raised view.
 */
using Zarn;

namespace Gallery.City;

public sealed class BurningElevatorScene() : CityScene("The space elevator burns", new Vector3(-4200, 520, -4100), heading: 42, pitch: -4)
{
    public override float SecondsToPicture => 14;

    protected override void OnReady()
    {
        var effect = WorldObject.FindComponent<SpaceElevatorEffect>()!;
        effect.OnBuildUnit();
        effect.OnAttackUnit(0.2f);
    }
}
