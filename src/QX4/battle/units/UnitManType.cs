namespace Zarn;

/// <summary>Who controls a unit.</summary>
public enum UnitManType : byte
{
    Player = 0,
    Npc = 1,
}
