namespace Zarn;

public class DailyTaskUICfgItem
{
    public int redirect; // the page that it leads to
}
