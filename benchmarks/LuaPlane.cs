/*
 * Gives Lua something cheap to reach: a static method and property, instance members, and
 * overloads whose results name the one chosen.
 */
namespace Benchmarks;

/// <summary>What the scripts of <see cref="LuaBenchmark"/> call.</summary>
public class LuaPlane
{
    public Vector3 Position = new(1, 2, 3);
    public List<int> List = [4, 5, 6];

    public static double Gravity => 9.81;

    public double Fuel { get; set; } = 50;

    public static double Add(double a, double b) => a + b;

    /// <summary>
    /// Leaves Fuel as it is, so repeated calls do the same work.
    /// </summary>
    public double Hit(double damage) => Fuel - damage;

    public Vector3 Move(Vector3 by) => by + Position;

    public string Over(int a) => "int";

    public string Over(double a) => "double";

    public string Over(string a) => "string";

    public string Over(int a, int b) => "int,int";

    public string Over(LuaPlane a) => "Plane";

    public string Over(Vector3 a) => "Vector3";

    public string Over(Action a) => "Action";
}
