namespace OrrinEngine;

/// <summary>Which of its preferred sizes a part takes.</summary>
public enum FitMode
{
    Unconstrained,
    MinSize,
    PreferredSize,
}
