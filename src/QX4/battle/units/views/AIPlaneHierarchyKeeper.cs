namespace Zarn;

/// <summary>What one sees of a plane that the local player does not fly.</summary>
public class AIPlaneHierarchyKeeper : PlaneHierarchyKeeper
{
    /// <summary>None on planes of other players.</summary>
    [Stored] public AIControl? AIControl;
}
