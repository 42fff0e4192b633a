/// <summary>The settings of a button that opens a bubble, which change when that bubble closes.</summary>
public class BubbleFlag : SceneBehaviour
{
    /// <summary>Closes the bubble at a second click.</summary>
    [Stored] public bool toggleVisible = true;

    /// <summary>Keeps the bubble open while the button's list is scrolled.</summary>
    [Stored] public bool ignoreScroll;
}
