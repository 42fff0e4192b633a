namespace Zarn;

/// <summary>Generates text conversions for an enumeration, in a class with the same name and "Extensions" at its end.</summary>
[AttributeUsage(AttributeTargets.Enum)]
public sealed class EnumGeneratorAttribute : Attribute;
