namespace OrrinEngine;

/// <summary>Leaves a member out when its object is logged. Members with a name of <see cref="Secrets"/> don't need it.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class NotLoggedAttribute : Attribute;
