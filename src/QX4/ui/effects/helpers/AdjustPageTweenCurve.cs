/// <summary>A marker that templates may carry. It has no behaviour.</summary>
public class AdjustPageTweenCurve : SceneBehaviour;
