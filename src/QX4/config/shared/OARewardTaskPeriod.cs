/*
 * Adds a list of tasks to an activity's period; ToString writes them as JSON.
 */
namespace Zarn;

public class OARewardTaskPeriod : BasicOACfgPeriod
{
    public List<OARewardTaskCfgItem> taskList = [];

    public override string ToString() =>
        $"[OARewardTaskPeriod: id={id}, tag={tag}, startTime={startTime}, endTime={endTime}, taskList={Json.Write(taskList)}]";
}
