/*
 * Kinds of planes, as the "kind" member of a plane's row gives them.
 */
namespace Zarn;

public enum PlaneKind : byte
{
    attack = 0,
    fighter = 1,
    bomber = 2,
    electronic = 3,
    reconnaissance = 4,
}
