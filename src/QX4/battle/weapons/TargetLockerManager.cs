namespace Zarn;

/// <summary>Locks targets for the player's missiles.</summary>
public class TargetLockerManager : SceneBehaviour;
