namespace OrrinEngine;

/// <summary>Hides a public type or member from Lua scripts. Use it on anything that takes a file path or holds a secret.</summary>
/// <remarks>
/// A marked type is not listed under <c>CS</c>. A script that gets hold of an instance anyway cannot use its members, and it cannot patch
/// its methods. Nested and derived types are hidden too, except for nested ones marked <see cref="ForScriptsAttribute"/>.
/// <see cref="Json.From"/> leaves marked members out.
/// </remarks>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Constructor | AttributeTargets.Method | AttributeTargets.Property | AttributeTargets.Field)]
public sealed class NotForScriptsAttribute : Attribute;
