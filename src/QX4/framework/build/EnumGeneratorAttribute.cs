namespace Zarn;

/// <summary>Gives an enumeration a class of text conversions, named after it with "Extensions" at the end.</summary>
[AttributeUsage(AttributeTargets.Enum)]
public sealed class EnumGeneratorAttribute : Attribute;
