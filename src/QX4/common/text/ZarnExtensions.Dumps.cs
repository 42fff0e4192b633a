using System.Collections;
using Zarn.Common.Extensions;

/// <summary>Converts values to text for the log.</summary>
public static partial class ZarnExtensions
{
    /// <summary>The entries of a dictionary, the items of a list, or the members of an object.</summary>
    public static string ToStringExt(this object? origin) => origin switch
    {
        IDictionary dictionary => dictionary.ToStringExt(),
        IList list => list.ToStringExt(),
        _ => ExtensionsHelper.ObjectToString(origin, 1),
    };

    public static string ToStringExt(this IDictionary? origin) => ExtensionsHelper.DictionaryToString(origin, false);

    public static string ToStringExt(this IList? origin) => ExtensionsHelper.ListToString(origin, false);

    /// <summary>The transform in one line; "null" if it was destroyed.</summary>
    public static string ToStringExt(this Transform? origin) => origin.Exists()
        ? $"{NameOf(origin)}, position:{ValueText.Of(origin.Position)}, eulerAngles:{ValueText.Of(origin.Euler)}, localPosition:{ValueText.Of(origin.LocalPosition)}, " +
          $"localEulerAngles:{ValueText.Of(origin.LocalEuler)}, localScale:{ValueText.Of(origin.LocalScale)}"
        : "null";

    /// <inheritdoc cref="ToStringExt(Transform)"/>
    public static string ToStringExt(this RectTransform? origin) => origin.Exists()
        ? $"{((Transform)origin).ToStringExt()}, anchorMax:{ValueText.Of(origin.AnchorMax)}, anchorMin:{ValueText.Of(origin.AnchorMin)}, " +
          $"offsetMax:{ValueText.Of(origin.OffsetMax)}, offsetMin:{ValueText.Of(origin.OffsetMin)}, sizeDelta:{ValueText.Of(origin.SizeDelta)}"
        : "null";

    /// <inheritdoc cref="ToStringExt(Transform)"/>
    public static string ToStringExt(this WorldObject? origin) => origin.Exists()
        ? $"{NameOf(origin)}, activeInHierarchy:{origin.ActiveInScene}, activeSelf:{origin.ActiveSelf}, tag:{origin.Tag}, " +
          $"layer:{Layers.NameOf(origin.Layer)}, isStatic:{origin.IsStatic}, hideFlags:{origin.HideFlags}"
        : "null";

    /// <inheritdoc cref="ToStringExt(Transform)"/>
    public static string ToStringExt(this Camera? origin) => origin.Exists()
        ? FormattableString.Invariant(
            $"{NameOf(origin)}, fieldOfView:{origin.FieldOfView}, nearClipPlane:{origin.Near}, farClipPlane:{origin.Far}, aspect:{origin.Aspect}, ") +
          FormattableString.Invariant(
              $"orthographic:{origin.Orthographic}, orthographicSize:{origin.OrthographicSize}, rect:{ValueText.Of(origin.Viewport)}, ") +
          FormattableString.Invariant(
              $"pixelRect:{ValueText.Of(origin.PixelRect)}, pixelHeight:{origin.PixelRect.Height}, pixelWidth:{origin.PixelRect.Width}, ") +
          FormattableString.Invariant($"cullingMask:{origin.CullingMask}, depth:{origin.Depth}, clearFlags:{origin.ClearMode}")
        : "null";

    /// <inheritdoc cref="ToStringExt(Transform)"/>
    public static string ToStringExt(this Rigidbody? origin) => origin.Exists()
        ? $"{NameOf(origin)}, position:{ValueText.Of(origin.Position)}, rotation:{ValueText.Of(origin.Rotation)}"
        : "null";

    /// <summary>The curve's keys as a JSON array.</summary>
    public static string ToJson(this AnimationCurve curve) => $"[{string.Join(',', curve.Keys.Select(key => FormattableString.Invariant(
        $"{{\"time\":{key.Time},\"value\":{key.Value},\"outTangent\":{key.OutTangent},\"inTangent\":{key.InTangent}}}")))}]";

    static string NameOf(EngineObject origin) => $"name:{origin.Name}({origin.GetType().FullName})";
}
