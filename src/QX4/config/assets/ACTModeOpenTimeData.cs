using System.Text;
using Zarn.QX4;

namespace Zarn;

/// <summary>The days on which each event mode is open. Authors convert it to a Lua table.</summary>
[PublicApi]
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

    /// <summary>The data as a Lua table. Days are counted from Sunday, 0.</summary>
    public string GetAllLuaStr()
    {
        var text = new StringBuilder().AppendLine("\t[\"Data\"] = {");
        foreach (var (mode, days) in Data) text.Append($"\t\t[GameMode.{mode}] = {{{string.Concat(days.Select(day => $"{day:D},"))}}},\n");
        return text.AppendLine("\t}").ToString();
    }
}
