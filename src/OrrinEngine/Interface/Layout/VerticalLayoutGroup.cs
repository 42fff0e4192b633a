namespace OrrinEngine;

/// <summary>Places its children in a column, from top to bottom.</summary>
public class VerticalLayoutGroup : LinearLayoutGroup
{
    public override void CalculateHorizontalLayout()
    {
        base.CalculateHorizontalLayout();
        Measure(0, isColumn: true);
    }

    public override void CalculateVerticalLayout() => Measure(1, isColumn: true);

    public override void SetHorizontalLayout() => Arrange(0, isColumn: true);

    public override void SetVerticalLayout() => Arrange(1, isColumn: true);
}
