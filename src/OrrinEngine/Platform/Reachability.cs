namespace OrrinEngine;

/// <summary>The kind of network the machine has.</summary>
public enum Reachability
{
    None = 0,
    CarrierData = 1,
    LocalNetwork = 2,
}
