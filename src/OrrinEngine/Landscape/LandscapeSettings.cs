namespace OrrinEngine;

/// <summary>What a landscape is made from. Changing it takes effect when the landscape is baked again.</summary>
public sealed class LandscapeSettings : DataAsset
{
    [Stored] public LandscapeKind Kind;

    /// <summary>Another number gives other mountains, woods and clouds.</summary>
    [Stored] public int Seed;

    /// <summary>Heights along one side, less one.</summary>
    [Stored] public int Cells = 1024;

    [Stored] public float CellSize = 20;

    /// <summary>Pixels along one side of the ground's picture.</summary>
    [Stored] public int GroundPixels = 4096;

    /// <summary>Direction towards the sun.</summary>
    [Stored] public Vector3 Sun = new(-0.5f, 0.4f, 0.8f);

    [Stored] public SkyColors Sky = new();

    /// <summary>Land and sea go on beyond the border; otherwise there is only sea.</summary>
    [Stored] public bool GoesOn;

    /// <summary>The middle of the main island and how far it reaches, in metres east and north.</summary>
    [Stored] public Vector2 IslandCentre;

    [Stored] public Vector2 IslandReach = new(8000, 8000);

    [Stored] public Mound[] Bays = [];
    [Stored] public Mound[] Islets = [];

    [Stored] public float HillHeight = 330;
    [Stored] public float MountainHeight = 1750;

    /// <summary>Where snow begins to lie.</summary>
    [Stored] public float SnowHeight = 1060;

    [Stored] public TownPlace Town = new();
    [Stored] public Airfield Airfield = new();
    [Stored] public Motorway[] Motorways = [];
    [Stored] public Yard[] Yards = [];

    [Stored] public int Clouds = 46;

    /// <summary>Underside of the clouds.</summary>
    [Stored] public float CloudHeight = 1500;

    /// <summary>Direction towards the sun, of length 1.</summary>
    public Vector3 SunDirection => Vector3.Normalize(Sun);
}
