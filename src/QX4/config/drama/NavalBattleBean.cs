/*
 * Holds one mission with its open flag and its levels. GetLevelBean searches by the level's own
 * number, not by its place in the list, and returns null if none matches.
 */
namespace Zarn;

/// <summary>A mission of the naval battle.</summary>
[PublicApi]
public class NavalBattleBean
{
    public int missionID;
    public bool isOpen;
    public List<NavalBattleLevelBean> levelBeanList = [];

    [PublicApi] public int LevelCnt => levelBeanList.Count;

    [PublicApi]
    public NavalBattleLevelBean? GetLevelBean(int level) => levelBeanList.Find(bean => bean.level == level);

    public override string ToString() => $"[NavalBattleBean: missionID={missionID}, isOpen={isOpen}, levelBeanList={Json.Write(levelBeanList)}]";
}
