namespace Zarn;

/// <summary>An aerobatic manoeuvre with its weight for a random choice.</summary>
public record AIAerobaticCmd(AIAerobaticType command, float prop = 0)
{
    public override string ToString() => $"[AIAerobaticType: command={command}, prop={prop}]";
}
