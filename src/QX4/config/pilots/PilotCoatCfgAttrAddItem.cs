namespace Zarn;

/// <summary>What a pilot's coat adds to an attribute.</summary>
public class PilotCoatCfgAttrAddItem
{
    public ParameterType AttrType;
    public float AttrValue;
}
