namespace Zarn;

/// <summary>Who drives a unit.</summary>
public enum UnitManType : byte
{
    Player = 0,
    Npc = 1,
}
