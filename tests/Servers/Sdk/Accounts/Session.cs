namespace Servers.Sdk;

/// <summary>A device that is signed in to an account.</summary>
public sealed record Session(string TokenHash, string DeviceId, string DeviceName, long LoginTime);
