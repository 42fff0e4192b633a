/*
 * Looks at the town from 150 up, after adding the harbour prefab to the landscape that the base
 * class builds.
 */
namespace Gallery.Landscape;

public sealed class TownScene() : LandscapeScene("The town and its harbour", new Vector3(-1480, 150, -2900), heading: 58, pitch: 8)
{
    /// <summary>Where the island's scene has it.</summary>
    public static readonly (Vector3 Position, float Heading) Harbour = (new(-790, 0, -2510), 229);

    public override void Build()
    {
        base.Build();
        AddHarbour();
    }

    /// <summary>
    /// Static, so it can be called without a TownScene. The prefab is turned about the vertical
    /// axis only, by 229 degrees.
    /// </summary>
    public static void AddHarbour() =>
        Engine.Instantiate(Assets.Load<WorldObject>("map_prefab_Harbour").Asset!).Transform.SetPose(Harbour.Position, Mathx.Euler(0, Harbour.Heading, 0));
}
