namespace UIMark;

/// <summary>Marks a method of <see cref="MarkMgr"/> as the visibility handler or the click handler of an id.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class MarkTagAttribute(ConstMark markId, bool record = false) : Attribute
{
    public readonly ConstMark MarkId = markId;
    public readonly bool Record = record;
}
