public static class AnimationCurveExtend
{
    /// <summary>Adds a key with its tangents.</summary>
    public static void AddKey(AnimationCurve curve, float time, float value, float inTangent, float outTangent) =>
        curve.AddKey(time, value, inTangent, outTangent);
}
