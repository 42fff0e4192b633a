namespace Zarn;

public enum KeepBalanceState
{
    None = 0,
    Prepare = 1,
    Running = 2,
}
