namespace Zarn;

/// <summary>A place for offers in the game.</summary>
public interface ITapjoyPlacement
{
    string Name { get; }

    bool IsContentReady { get; }

    void RequestContent();

    void ShowContent();
}
