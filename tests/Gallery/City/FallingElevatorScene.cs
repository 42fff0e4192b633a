/*
 * Once the city is loaded, adds the explosion manager, readies the elevator's effect and destroys
 * it, leaving the fall 14 s until the picture.
 */
using Zarn;

namespace Gallery.City;

public sealed class FallingElevatorScene() : CityScene("The space elevator falls into the sea", new Vector3(-5200, 900, -6200), heading: 28, pitch: -3)
{
    public override float SecondsToPicture => 14;

    protected override void OnReady()
    {
        new WorldObject("Explosions").AddComponent<ExplosionManager>();
        var effect = WorldObject.FindComponent<SpaceElevatorEffect>()!;
        effect.OnBuildUnit();
        effect.OnDestroyUnit();
    }
}
