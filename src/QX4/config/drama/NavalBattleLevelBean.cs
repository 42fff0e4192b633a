/*
 * Describes one level of a mission: its scene, plane category, wingman limits and subtasks.
 */
namespace Zarn;

/// <summary>A level of a mission.</summary>
public class NavalBattleLevelBean
{
    public int level;
    public string sceneCode;
    public PlaneCategory planeCategory;
    public int maxWingmanAmt;
    public int minWingmanAmt;
    public List<NavalBattleSubtaskBean> subtaskList = [];

    public int SubtaskCnt => subtaskList.Count;

    /// <summary>
    /// Compares taskIdx with the subtask's id, not with its position in the list; the first match
    /// is returned, or null if there is none.
    /// </summary>
    public NavalBattleSubtaskBean? GetSubtaskBean(int taskIdx) => subtaskList.Find(task => task.id == taskIdx);

    public override string ToString() =>
        $"[NavalBattleLevelBean: level={level}, sceneCode={sceneCode}, planeCategory={planeCategory}, maxWingmanAmt={maxWingmanAmt}, " +
        $"minWingmanAmt={minWingmanAmt}, subtaskList={Json.Write(subtaskList)}]";
}
