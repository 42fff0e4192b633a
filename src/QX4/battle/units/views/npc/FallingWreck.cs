namespace Zarn;

/// <summary>Adds fire to the falling pieces of a wreck, and splashes of water or earth where they hit the surface.</summary>
public class FallingWreck : SceneBehaviour
{
    /// <summary>Nodes of the wreck whose names begin so hold a fire.</summary>
    const string FireMark = "Fire";

    static readonly Quaternion upright = Mathx.Euler(-90, 0, 0);

    [Stored] public Transform[] Pieces = [];

    [Stored] public WorldObject Fire;

    // What an impact throws up; forward is up.
    [Stored] public WorldObject AtSea;
    [Stored] public WorldObject OnLand;

    /// <summary>Scale of the splashes.</summary>
    [Stored] public float ImpactScale = 3;

    int down; // one bit for each piece

    protected override void OnCreated()
    {
        foreach (var piece in Pieces)
            for (var i = 0; i < piece.ChildCount; i++)
                if (piece.Child(i).Name.StartsWith(FireMark, StringComparison.Ordinal))
                    AppearanceControl.Equip(Fire, piece.Child(i)).Transform.LocalRotation = upright;
    }

    protected override void OnLateUpdate()
    {
        if (Landscape.Current.OrNull() is not { } landscape) return;
        for (var i = 0; i < Pieces.Length; i++)
        {
            var place = Pieces[i].Position;
            if ((down & 1 << i) != 0 || place.Y > landscape.SurfaceAt(place.X, place.Z)) continue;
            down |= 1 << i;
            Strike(place with { Y = landscape.SurfaceAt(place.X, place.Z) });
        }
    }

    void Strike(Vector3 place)
    {
        var isSea = place.Y <= 0;
        Engine.Instantiate(isSea ? AtSea : OnLand, place, upright).Transform.LocalScale = new Vector3(ImpactScale);
        UnitsAudioHelper.PlayClip(isSea ? "MissileWater_exp" : "BombExplosion", place);
    }
}
