namespace Zarn;

/// <summary>A skill of pilots.</summary>
public class PilotSkillCfgItem
{
    public int Id;
    public int Category;

    /// <summary>The highest level of the skill.</summary>
    public int Grade;

    /// <summary>The battle event that activates the skill; see <see cref="SkillTriggers"/>.</summary>
    public int TriggerId;

    /// <summary>Duration in seconds.</summary>
    public int Duration;

    /// <summary>How many active copies can add up. Below 2, they don't stack.</summary>
    public int Overlay;
    public int EfxRange;
    public List<PilotCfgAttrAddItem> AddAttr = [];

    public override string ToString() =>
        $"Id:{Id} Category:{Category} Grade:{Grade} TriggerId:{TriggerId} Duration:{Duration} Overlay:{Overlay} EfxRange:{EfxRange} AddAttr:{Json.Write(AddAttr)}";
}
