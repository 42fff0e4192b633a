/// <summary>A marker in templates, without behaviour.</summary>
public class AdjustPageTweenCurve : SceneBehaviour;
