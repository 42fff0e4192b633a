namespace OrrinEngine;

/// <summary>Places its children in a row, from left to right.</summary>
public class HorizontalLayoutGroup : LinearLayoutGroup
{
    public override void CalculateHorizontalLayout()
    {
        base.CalculateHorizontalLayout();
        Measure(0, isColumn: false);
    }

    public override void CalculateVerticalLayout() => Measure(1, isColumn: false);

    public override void SetHorizontalLayout() => Arrange(0, isColumn: false);

    public override void SetVerticalLayout() => Arrange(1, isColumn: false);
}
