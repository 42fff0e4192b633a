/// <summary>Knows how far pages keep away from a notch.</summary>
public class CanvasPaddingHelper;
