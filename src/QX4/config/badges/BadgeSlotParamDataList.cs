namespace Zarn;

/// <summary>The badge slots of one plane.</summary>
public class BadgeSlotParamDataList
{
    [Stored] public List<BadgeSlotParamData> list = [];
}
