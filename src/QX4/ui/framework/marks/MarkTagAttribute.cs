namespace UIMark;

/// <summary>Declares a method of <see cref="MarkMgr"/> as the visibility handler of an id, or as its record handler.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class MarkTagAttribute(ConstMark markId, bool record = false) : Attribute
{
    public readonly ConstMark MarkId = markId;
    public readonly bool Record = record;
}
