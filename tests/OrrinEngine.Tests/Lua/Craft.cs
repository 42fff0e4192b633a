/*
 * Gives the Lua tests a C# object whose members return values simple enough to show how a call
 * from a script crossed over. Craft inherits its name, serial number and description from Machine,
 * so scripts reach inherited members through it as well, and CraftExtensions adds methods that a
 * script calls as if they were its own. The two structs differ in that one holds a reference.
 * Motto and Built are static, so a value that a script writes there outlasts the Craft and the Lua
 * environment.
 */
namespace OrrinEngine.Tests.Lua;

public enum Gear { Up, Down = 7 }

public delegate bool Exchange(ref int count, string text, out double share);

public struct Tally
{
    public int Count;

    public void Add(int count) => Count += count;
}

/// <summary>Holds a reference, so that Lua can't hold the value itself.</summary>
public struct OwnedTally
{
    public int Count;
    public string Owner;

    public void Add(int count) => Count += count;
}

/// <summary>What scripts work with in these tests: one member for each way of crossing.</summary>
public class Craft : Machine
{
    public const double Gravity = 9.81;
    public static int Built = 3;

    public Vector3 Place = new(1, 2, 3);
    public int[] Codes = [7, 8, 9];
    public Action? Landed;

    public Craft() { }

    public Craft(string name) => Name = name;

    public Craft(string name, double fuel) => (Name, Fuel) = (name, fuel);

    public event Action<Craft, double>? Fired;

    public static string Motto { get; set; } = "up";

    public double Fuel { get; set; } = 50;

    public Gear Gear { get; set; }

    public List<int> Stores { get; } = [4, 5, 6];

    public Dictionary<string, double> Ratings { get; } = new() { ["speed"] = 1.5 };

    /// <summary>
    /// The getter hands out a copy: Add(5) on it leaves the stored count at 0 until the script
    /// assigns the copy back.
    /// </summary>
    public Tally Tally { get; set; }

    public OwnedTally Owned { get; set; }

    /// <summary>
    /// Fired is null while nobody listens, which counts as 0.
    /// </summary>
    public int Listeners => Fired?.GetInvocationList().Length ?? 0;

    public string this[int place] => $"item {place}";

    public string this[string name] => $"item {name}";

    public static double Add(double a, double b) => a + b;

    public double Left(double used) => Fuel - used;

    public Vector3 Move(Vector3 by) => by + Place;

    /// <summary>
    /// Each overload returns its own parameter types, so the result tells which one was chosen: 1
    /// gives "int", 1.5 gives "double".
    /// </summary>
    public string Load(int a) => "int";

    public string Load(double a) => "double";

    public string Load(string a) => "string";

    public string Load(int a, int b) => "int,int";

    public string Load(Craft a) => "Craft";

    public string Load(Vector3 a) => "Vector3";

    public string Load(Action a) => "Action";

    /// <summary>
    /// Counts the attempt even when the text is no number, in which case number is 0. With "12" and
    /// reads at 5 it returns true, 12 and 6.
    /// </summary>
    public bool TryRead(string text, out int number, ref long reads)
    {
        reads++;
        return int.TryParse(text, out number);
    }

    public int Times(int a, int b = 5) => a * b;

    public string Join(string separator, params string[] parts) => string.Join(separator, parts);

    public int Sum(List<int> numbers) => numbers.Sum();

    public double Rate(Dictionary<string, double> ratings) => ratings["speed"];

    public long Same(long value) => value;

    public ulong Largest() => ulong.MaxValue;

    public object? Echo(object? value) => value;

    public void Call(Action action) => action();

    public double Ask(Func<double, double> question) => question(2);

    public void Fire(double at) => Fired?.Invoke(this, at);

    public void Fail(string why) => throw new InvalidOperationException(why);

    public string NameOf<T>(T value) => $"{typeof(T).Name} {value}";

    /// <summary>
    /// True only if the callback returns true, raises count from 5 to 6 through the ref and sets
    /// share to 2.5.
    /// </summary>
    public bool Trade(Exchange exchange)
    {
        var count = 5;
        return exchange(ref count, "x", out var share) && count == 6 && share == 2.5;
    }
}

public class Machine
{
    public string Name = "craft";

    /// <summary>
    /// This is 2^53 + 1, which a double can't hold, so a detour through floating point would show.
    /// </summary>
    public long Serial { get; set; } = 9007199254740993;

    public virtual string Describe() => "machine " + Name;
}

public static class CraftExtensions
{
    public static string Shout(this Craft craft, string text) => craft.Name.ToUpperInvariant() + text;

    public static TValue ValueOr<TKey, TValue>(this Dictionary<TKey, TValue> map, TKey key, TValue value) where TKey : notnull =>
        map.GetValueOrDefault(key, value);
}
