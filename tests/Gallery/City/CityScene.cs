using System.Collections;
using Zarn;

namespace Gallery.City;

/// <summary>The battle scene of the city from one of the places where one would stop to look.</summary>
/// <param name="heading">Degrees to the right of north.</param>
/// <param name="pitch">Degrees down.</param>
public abstract class CityScene(string title, Vector3 eye, float heading, float pitch, float fieldOfView = 60) : GalleryScene
{
    public override string Title => title;

    public override float SecondsToPicture => 2;

    public override void Build()
    {
        var camera = AddCamera(eye, eye + Vector3.UnitZ);
        camera.Transform.Euler = new Vector3(pitch, heading, 0);
        camera.Near = 0.5f;
        camera.FarthestNear = 10;
        camera.Far = 48_000;
        camera.FieldOfView = fieldOfView;
        camera.GetComponent<FreeFlight>()!.StartRoutine(Load(camera));
    }

    /// <summary>Loads the city, with houses around the camera.</summary>
    public static IEnumerator AddCity(Camera camera)
    {
        BattleContext.TerrainName = TerrainName.Dubai;
        yield return Scenes.Load("scene_Dubai", SceneMode.Additive);
        WorldObject.FindComponent<DrawMassBuilding>()!.CurrentCamera = camera; // a battle's cameras would tell it
    }

    /// <summary>The city is there.</summary>
    protected virtual void OnReady() { }

    IEnumerator Load(Camera camera)
    {
        yield return AddCity(camera);
        OnReady();
    }
}
