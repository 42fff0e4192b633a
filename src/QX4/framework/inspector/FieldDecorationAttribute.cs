namespace Zarn.Inspector;

/// <summary>Changes how tools show a stored field. The running game does not read it.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public abstract class FieldDecorationAttribute : Attribute;
