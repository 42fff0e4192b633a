namespace Zarn.Varnel;

/// <summary>Lets the Java side call this method by name, once its object or class is a registered target.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class KorviCallableAttribute : Attribute;
