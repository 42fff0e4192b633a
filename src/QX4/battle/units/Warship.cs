namespace Zarn;

/// <summary>A warship with its batteries.</summary>
public class Warship : SceneBehaviour
{
    public bool IsAlive { get; set; }
}
