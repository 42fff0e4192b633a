/*
 * Numbers equipment from 0; CfgDataUtils ids are one higher, so Radar is 4.
 */
namespace Zarn;

public enum EquipmentType
{
    Engine = 0,
    Airfoil = 1,
    Armor = 2,
    Radar = 3,
}
