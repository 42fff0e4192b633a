namespace Zarn;

/// <summary>The slots of one plane.</summary>
public class BadgeSlotParamDataList
{
    [Stored] public List<BadgeSlotParamData> list = [];
}
