namespace OrrinEngine;

/// <summary>Which of its wanted sizes a part takes on.</summary>
public enum FitMode
{
    Unconstrained,
    MinSize,
    PreferredSize,
}
