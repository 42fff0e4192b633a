namespace Zarn;

/// <summary>Marks a value that pilots and skills change in battle.</summary>
/// <param name="number">The value's number in the room's messages, one of those in <see cref="EfxAttrUtils"/>.</param>
[AttributeUsage(AttributeTargets.Property)]
sealed class EfxAttrAttribute(int number) : Attribute
{
    public int Number => number;
}
