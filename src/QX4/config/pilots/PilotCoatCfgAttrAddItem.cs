namespace Zarn;

/// <summary>A bonus of a pilot's coat on one attribute.</summary>
public class PilotCoatCfgAttrAddItem
{
    public ParameterType AttrType;
    public float AttrValue;
}
