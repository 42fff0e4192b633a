using System.Text;
using Zarn.QX4;

namespace Zarn;

/// <summary>The days on which each activity mode is open. Authors turn it into a table for the scripts.</summary>
public class ACTModeOpenTimeData : DataAsset
{
    [Stored]
    public GameModeDayOfWeekListDictionary Data = new()
    {
        [GameMode.NEXO_ACT_MELEE] = [DayOfWeek.Monday, DayOfWeek.Wednesday, DayOfWeek.Friday],
        [GameMode.NEXO_ACT_SC] = [DayOfWeek.Tuesday, DayOfWeek.Thursday, DayOfWeek.Saturday],
        [GameMode.NEXO_ACT_CFB] = [DayOfWeek.Monday, DayOfWeek.Thursday, DayOfWeek.Sunday],
        [GameMode.NEXO_ACT_BDB] = [DayOfWeek.Tuesday, DayOfWeek.Saturday, DayOfWeek.Sunday],
        [GameMode.NEXO_ACT_TSC] = [DayOfWeek.Wednesday, DayOfWeek.Friday, DayOfWeek.Sunday],
    };

    /// <summary>The same as a Lua table; days count from Sunday, 0.</summary>
    public string GetAllLuaStr()
    {
        var text = new StringBuilder().AppendLine("\t[\"Data\"] = {");
        foreach (var (mode, days) in Data) text.Append($"\t\t[GameMode.{mode}] = {{{string.Concat(days.Select(day => $"{day:D},"))}}},\n");
        return text.AppendLine("\t}").ToString();
    }
}
