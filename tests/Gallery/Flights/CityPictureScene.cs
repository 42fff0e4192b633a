/*
 * Shows the city from one shot and sets a plane in front of it by the same shot.
 */
using Gallery.City;
using Gallery.Effects;

namespace Gallery.Flights;

public sealed class CityPictureScene() : CityScene("The picture of a flight: the city", shot.Eye, shot.Heading, shot.Pitch, shot.FieldOfView)
{
    /// <summary>
    /// Static, since the arguments for the base constructor can't read an instance field.
    /// </summary>
    static readonly Shot shot = new(new Vector3(-500, 200, -5900), Heading: 24, Pitch: 2, FieldOfView: 50);

    protected override void OnReady() => EffectScene.AddPlane("Cinder", shot.At(-0.38f, -0.1f, 30), new Vector3(-4, 62, -24), vapour: 0.3f);
}
