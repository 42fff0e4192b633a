namespace OrrinEngine;

/// <summary>Leaves out a member when its object is logged. Members whose names are listed in <see cref="Secrets"/> don't need it.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class NotLoggedAttribute : Attribute;
