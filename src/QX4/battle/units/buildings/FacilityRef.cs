namespace Zarn;

/// <summary>A building in the terrain scene that can become a battle unit.</summary>
public class FacilityRef
{
    [Stored] public WorldObject obj;

    /// <summary>The id with which unit data refers to the building.</summary>
    [Stored] public int id;
}
