namespace Zarn;

/// <summary>All values of one plane and its weapons.</summary>
public class AttrPack
{
    public PlaneProperty? PlaneProperty;
    public CannonProperty? CannonProperty;

    /// <summary>Of the missile against planes.</summary>
    public MissileProperty? MissileProperty;

    /// <summary>Of the missile against ground targets.</summary>
    public MissileProperty? MissileGrProperty;
    public DecoyProperty? DecoyProperty;
}
