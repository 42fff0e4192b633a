namespace Zarn;

/// <summary>The flying carrier of drones.</summary>
public class DroneCarrierAction : MirrorActionBase;
