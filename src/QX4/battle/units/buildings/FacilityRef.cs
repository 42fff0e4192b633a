namespace Zarn;

/// <summary>A building of the terrain scene that can become a battle unit.</summary>
public class FacilityRef
{
    [Stored] public WorldObject obj;

    /// <summary>The number by which the unit's data names it.</summary>
    [Stored] public int id;
}
