namespace OrrinEngine;

/// <summary>Hides a public type or member from Lua scripts. Use it on anything that takes a file path or holds a secret.</summary>
/// <remarks>
/// A marked type is not listed under <c>CS</c>. A script that gets hold of an instance anyway cannot use its members, and it cannot patch
/// its methods. Nested and derived types are hidden too. A marked member only disappears from the binding: a serialiser that scripts can
/// call, such as <see cref="Json"/>, still sees it, so never hand a script the object that holds a secret.
/// </remarks>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Constructor | AttributeTargets.Method | AttributeTargets.Property | AttributeTargets.Field)]
public sealed class NotForScriptsAttribute : Attribute;
