/*
 * Sets three rings along a bending course and a Cinder about 226 before the first, 10 below its
 * middle.
 */
namespace Gallery.Flights;

public sealed class RingCoursePictureScene() : FlightPictureScene("ring course", camera: new(-6, 4, -17), view: new(2, 2, 30))
{
    protected override WorldObject AddFighter()
    {
        // The headings turn with the course, which runs at about 109 degrees from the first ring
        // to the second and 122 to the third.
        AddRing(new Vector3(-2905, 135, -905), heading: 98);
        AddRing(new Vector3(-2600, 135, -1010), heading: 115);
        AddRing(new Vector3(-2250, 135, -1230), heading: 125);
        return AddPlane("Cinder", new Vector3(-3130, 125, -885), new Vector3(0, 95, -35), vapour: 0.5f);
    }

    static void AddRing(Vector3 position, float heading)
    {
        var ring = Add("map_prefab_Ring").GetComponent<Zarn.FlyRoadPoint>()!;
        ring.Transform.SetPose(position, Mathx.Euler(0, heading, 0));
        ring.Init(0, 0, needCheck: false, isEnd: false);
        ring.SetRenderMaterial(2);
    }
}
