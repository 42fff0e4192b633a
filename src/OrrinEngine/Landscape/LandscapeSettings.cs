namespace OrrinEngine;

/// <summary>The parameters from which a landscape is baked. Changes take effect when it is baked again.</summary>
public sealed class LandscapeSettings : DataAsset
{
    [Stored] public LandscapeKind Kind;

    /// <summary>Random seed for mountains, woods and clouds.</summary>
    [Stored] public int Seed;

    /// <summary>Grid cells along one side of the height map.</summary>
    [Stored] public int Cells = 1024;

    [Stored] public float CellSize = 20;

    /// <summary>Side length of the ground's texture in pixels.</summary>
    [Stored] public int GroundPixels = 4096;

    /// <summary>Direction towards the sun.</summary>
    [Stored] public Vector3 Sun = new(-0.5f, 0.4f, 0.8f);

    [Stored] public SkyColors Sky = new();

    /// <summary>Continues land and sea beyond the map's border; otherwise there is only sea.</summary>
    [Stored] public bool GoesOn;

    /// <summary>Centre of the main island, in metres east and north of the origin.</summary>
    [Stored] public Vector2 IslandCentre;

    [Stored] public Vector2 IslandReach = new(8000, 8000);

    [Stored] public Mound[] Bays = [];
    [Stored] public Mound[] Islets = [];

    [Stored] public float HillHeight = 330;
    [Stored] public float MountainHeight = 1750;

    /// <summary>Height above which there is snow, in metres.</summary>
    [Stored] public float SnowHeight = 1060;

    [Stored] public TownPlace Town = new();
    [Stored] public Airfield Airfield = new();
    [Stored] public Motorway[] Motorways = [];
    [Stored] public Yard[] Yards = [];

    [Stored] public int Clouds = 46;

    /// <summary>Height of the clouds' underside, in metres.</summary>
    [Stored] public float CloudHeight = 1500;

    /// <summary>Direction towards the sun, as a unit vector.</summary>
    public Vector3 SunDirection => Vector3.Normalize(Sun);
}
