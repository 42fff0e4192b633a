namespace Zarn;

/// <summary>The values of a plane.</summary>
public class PlaneProperty : UnitProperty;
