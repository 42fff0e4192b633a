namespace Zarn;

[PublicApi]
public class PlayerAutoPilot;
