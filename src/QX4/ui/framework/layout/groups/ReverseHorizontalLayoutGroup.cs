/// <summary>A row in reverse order.</summary>
public class ReverseHorizontalLayoutGroup : HorizontalLayoutGroup
{
    public void ReBuild() => MarkDirty();

    public override void CalculateHorizontalLayout()
    {
        base.CalculateHorizontalLayout();
        // Reverses the list in place, so later layout steps that read it meet the last child
        // first.
        Children.Reverse();
    }
}
