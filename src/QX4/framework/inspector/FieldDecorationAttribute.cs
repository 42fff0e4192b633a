namespace Zarn.Inspector;

/// <summary>Base of attributes that change how editors show a stored field. The running game ignores them.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public abstract class FieldDecorationAttribute : Attribute;
