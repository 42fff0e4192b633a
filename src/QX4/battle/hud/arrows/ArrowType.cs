/*
 * Selects the radius, showing rule and reserved kind used by Arrow.
 */
namespace Zarn;

public enum ArrowType
{
    RadarArrow = 0,
    MissileArrow = 1,
}
