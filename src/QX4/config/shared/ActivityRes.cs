/*
 * Pairs an id with an amount, printed like "gold:5".
 */
namespace Zarn;

public class ActivityRes
{
    public string ID;
    public int Amount;

    public override string ToString() => $"{ID}:{Amount}";
}
