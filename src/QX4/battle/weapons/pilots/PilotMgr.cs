namespace Zarn;

/// <summary>Knows the pilots of all planes in a battle.</summary>
public class PilotMgr;
