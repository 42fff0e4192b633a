using Zarn;

namespace Nexo;

/// <summary>Not built yet: a unit as the room knows it.</summary>
public class Unit : RoomBehaviour
{
    public UnitType UnitType { get; set; }

    /// <summary>Not built yet: another client drives it.</summary>
    public bool IsMirror => true;
}
