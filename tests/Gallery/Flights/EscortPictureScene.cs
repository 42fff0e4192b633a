/*
 * Shows an airliner between a near and a far escort, above the city. The escorts arrive by
 * themselves, but the airliner is moved by a tween that Build matches to their speed.
 */
using Gallery.City;
using Gallery.Effects;

namespace Gallery.Flights;

/// <summary>The picture of the escort on the page where flights are chosen.</summary>
public sealed class EscortPictureScene : EffectScene
{
    public override string Title => "The picture of a room battle: the escort";

    public override float SecondsToPicture => 2f;

    public override void Build()
    {
        var shot = new Shot(new Vector3(-900, 700, -3600), Heading: 35, Pitch: 6, FieldOfView: 40);
        var course = new Vector3(-2, 112, 0);
        var escort = AddArriving("Glaive", shot.At(-0.42f, -0.3f, 34), new Vector3(-2, 112, 18), vapour: 0.3f);
        AddArriving("Cinder", shot.At(0.62f, 0.42f, 120), course, vapour: 0.3f);

        var airliner = Add("model_Airliner").Transform;
        var arrival = shot.At(0.12f, 0.12f, 78);
        // What the near escort covers until the picture is taken. Starting that far back brings
        // the airliner to its place just at second 2.
        var way = Vector3.Transform(Vector3.UnitZ, Mathx.Euler(course)) * (escort.GetComponent<Flight>()!.Speed * SecondsToPicture);
        airliner.SetPose(arrival - way, Mathx.Euler(course));
        airliner.Find("LZ").OrNull()?.WorldObject.SetActive(false);
        // Linear keeps the speed even; with any other ease the airliner would drift against the
        // escort on the way.
        airliner.TweenPosition(arrival, SecondsToPicture).SetEase(Ease.Linear);
        AddChase(escort, shot);
    }

    /// <summary>
    /// The city is built by a routine, which runs on the camera's FreeFlight, so the camera must
    /// have one.
    /// </summary>
    protected override void AddLandscape(Camera camera) => camera.GetComponent<FreeFlight>()!.StartRoutine(CityScene.AddCity(camera));
}
