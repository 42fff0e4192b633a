/// <summary>Stacks the icon and the caption of a button.</summary>
public class ButtonLayoutGroup : PictureStackLayoutGroup
{
    [Stored("isVertical")] bool m_IsVertical;

    public ButtonLayoutGroup() => types.Add(typeof(CustomImage));

    protected override int StackAxis => m_IsVertical ? 1 : 0;

    /// <param name="type">An <see cref="Alignment"/>, from 0 to 8.</param>
    public void SetAlignByLua(int type) => ChildAlignment = (Alignment)type;

    public int GetAlignByLua() => (int)ChildAlignment;

    protected override float PictureSize(RectTransform child, int axis) => GetMinSize(child, axis);

    protected override float LengthAlong(RectTransform child, WantedSize wanted, float share, float roomLeft) => wanted.Min >= roomLeft ? wanted.Min : share;
}
