/*
 * Names the units in which a distance can be given.
 */
namespace OrrinEngine;

public enum DistanceUnit
{
    Centimeters,
    Inches,
    Pixels,
}
