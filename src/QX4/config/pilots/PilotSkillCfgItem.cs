namespace Zarn;

/// <summary>A skill of pilots.</summary>
public class PilotSkillCfgItem
{
    public int Id;
    public int Category;

    /// <summary>The highest level.</summary>
    public int Grade;

    /// <summary>The kind of battle event that sets it off.</summary>
    public int TriggerId;

    /// <summary>In seconds.</summary>
    public int Duration;

    /// <summary>How many of its kind add up; below 2 none do.</summary>
    public int Overlay;
    public int EfxRange;
    public List<PilotCfgAttrAddItem> AddAttr = [];

    public override string ToString() =>
        $"Id:{Id} Category:{Category} Grade:{Grade} TriggerId:{TriggerId} Duration:{Duration} Overlay:{Overlay} EfxRange:{EfxRange} AddAttr:{Json.Write(AddAttr)}";
}
