namespace Zarn;

public enum PlaneNature : byte
{
    Agility = 0,
    Defense = 1,
    Attack = 2,
    Blance = 3,
}
