/*
 * Supplies the methods that LuaPatchTests replaces from Lua: static, overloaded, generic, iterator
 * and async ones, constructors, and members of a generic class and of a struct. Their plain
 * results differ from those of the replacements, which shows whose code ran.
 */
namespace OrrinEngine.Tests.Lua;

/// <summary>A method of each kind that the build has to give its hook.</summary>
[LuaPatch]
public class Gun
{
    public int Rounds;

    public Gun() => Rounds = 10;

    /// <summary>
    /// Leaves in three ways: a negative count returns early with Rounds at 0, 3 gives 30, and a
    /// product beyond int ends in the catch with int.MaxValue.
    /// </summary>
    public Gun(int rounds)
    {
        if (rounds < 0) return;
        try
        {
            Rounds = checked(rounds * 10);
        }
        catch (OverflowException)
        {
            Rounds = int.MaxValue;
        }
    }

    public static string Maker { get; } = "works";

    public static string Describe(string name) => "gun " + name;

    public string Fire(int count) => $"{count} rounds";

    public string Fire(string kind) => $"{kind} round";

    /// <summary>
    /// Reports how many rounds there were to take but doesn't lower Rounds, so repeated calls see
    /// the same stock.
    /// </summary>
    public bool Take(int wanted, out int taken, ref long total)
    {
        taken = Math.Min(wanted, Rounds);
        total += taken;
        return taken == wanted;
    }

    public T Pick<T>(T first, T second) => second;

    public IEnumerable<int> Belt()
    {
        for (var i = 0; i < Rounds; i++) yield return i;
    }

    public async Task<int> Reload()
    {
        await Task.CompletedTask;
        return Rounds;
    }
}

[LuaPatch]
public class Rack<T>(T item)
{
    public T Get(int place) => item;
}

[LuaPatch]
public struct Shell(float weight)
{
    public float Weight = weight;

    public void Load(float more) => Weight += more;
}
