/*
 * Holds one subtask in plain public fields. The lists start out empty instead of null, so a new
 * object can be filled or printed at once.
 */
namespace Zarn;

/// <summary>A task of a level, with the enemies that it spawns.</summary>
public class NavalBattleSubtaskBean
{
    public int id;
    public NavalBattleSubtaskType taskType;
    public float taskArg;
    public int enemyPlaneModel;
    public int enemyPlaneLev;
    public int enemyPlaneAmt;
    public int enemyCannonBatteryLev;
    public int enemyMissileBatteryLev;
    public List<string> playerCoordList = [];
    public List<string> enemyPlaneCoordList = [];
    public List<string> enemyWarshipList = [];
    public List<string> enemyWarshipCoordList = [];

    /// <summary>
    /// Lists go through Json.Write because a List&lt;string&gt; in an interpolated string would
    /// print its type name instead of its entries.
    /// </summary>
    public override string ToString() =>
        $"[NavalBattleSubtaskBean: id={id}, taskType={taskType}, taskArg={ValueText.Of(taskArg)}, enemyPlaneModel={enemyPlaneModel}, " +
        $"enemyPlaneLev={enemyPlaneLev}, enemyPlaneAmt={enemyPlaneAmt}, enemyCannonBatteryLev={enemyCannonBatteryLev}, " +
        $"enemyMissileBatteryLev={enemyMissileBatteryLev}, playerCoordList={Json.Write(playerCoordList)}, " +
        $"enemyPlaneCoordList={Json.Write(enemyPlaneCoordList)}, enemyWarshipList={Json.Write(enemyWarshipList)}, " +
        $"enemyWarshipCoordList={Json.Write(enemyWarshipCoordList)}]";
}
