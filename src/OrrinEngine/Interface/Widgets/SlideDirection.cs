namespace OrrinEngine;

/// <summary>The direction in which the value of a slider or scroll bar increases.</summary>
public enum SlideDirection
{
    LeftToRight,
    RightToLeft,
    BottomToTop,
    TopToBottom,
}
