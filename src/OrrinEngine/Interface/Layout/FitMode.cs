namespace OrrinEngine;

/// <summary>The size that a <see cref="ContentSizeFitter"/> applies.</summary>
public enum FitMode
{
    Unconstrained,
    MinSize,
    PreferredSize,
}
