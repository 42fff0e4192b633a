namespace Zarn;

/// <summary>The attributes of a plane and its weapons.</summary>
public class AttrPack
{
    public PlaneProperty? PlaneProperty;
    public CannonProperty? CannonProperty;

    /// <summary>The air missile.</summary>
    public MissileProperty? MissileProperty;

    /// <summary>The ground missile.</summary>
    public MissileProperty? MissileGrProperty;
    public DecoyProperty? DecoyProperty;
}
