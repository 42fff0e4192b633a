namespace Zarn;

/// <summary>Creates an object with a collider for each high building of the landscape, and draws them.</summary>
public class CityTowers : SceneBehaviour
{
    /// <summary>Minimum height in metres. Lower buildings are houses.</summary>
    public const float LeastHeight = 36;

    /// <summary>The parent of the created buildings.</summary>
    [Stored] public Transform Parent;

    protected override void OnCreated()
    {
        if (Landscape.Current.OrNull() is not { } landscape) return;
        var towers = landscape.Shape.Houses.Where(house => house.Size.Y >= LeastHeight).ToArray();
        var picture = new WorldObject("Picture", Transform).AddComponent<TowerRenderer>();
        picture.Show(towers);
        for (var i = 0; i < towers.Length; i++)
        {
            var tower = new WorldObject("Tower", Parent) { Tag = "Building", IsStatic = true };
            tower.Transform.SetPose(towers[i].Position, towers[i].Rotation);
            tower.AddComponent<Tower>().Init(picture, i);
            var box = tower.AddComponent<BoxCollider>();
            (box.Size, box.Center) = (towers[i].Size, Vector3.UnitY * (towers[i].Size.Y / 2));
        }
    }
}
