/// <summary>A row whose last child comes first.</summary>
public class ReverseHorizontalLayoutGroup : HorizontalLayoutGroup
{
    public void ReBuild() => MarkDirty();

    public override void CalculateHorizontalLayout()
    {
        base.CalculateHorizontalLayout();
        Children.Reverse();
    }
}
