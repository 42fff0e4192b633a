/// <summary>On a button that opens a bubble: changes when that bubble closes.</summary>
public class BubbleFlag : SceneBehaviour
{
    /// <summary>A second press closes the bubble.</summary>
    [Stored] public bool toggleVisible = true;

    /// <summary>The bubble stays although the button's list has scrolled.</summary>
    [Stored] public bool ignoreScroll;
}
