namespace Zarn;

public class PlayerAutoPilot;
