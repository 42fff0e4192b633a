namespace OrrinEngine;

/// <summary>
/// Combines the sizes that an object's layout elements report: the highest priority counts, and among equals the largest size. Axis 0 is the width, 1
/// the height.
/// </summary>
public static class LayoutSizes
{
    public static float Min(RectTransform part, int axis) =>
        Ask(part, axis == 0 ? static e => e.MinWidth : static e => e.MinHeight);

    /// <summary>The preferred size, which is never less than the minimum.</summary>
    public static float Preferred(RectTransform part, int axis) =>
        Math.Max(Min(part, axis), Ask(part, axis == 0 ? static e => e.PreferredWidth : static e => e.PreferredHeight));

    /// <summary>The share of the space that remains after all parts have their preferred size.</summary>
    public static float Flexible(RectTransform part, int axis) =>
        Ask(part, axis == 0 ? static e => e.FlexibleWidth : static e => e.FlexibleHeight);

    static float Ask(RectTransform part, Func<ILayoutElement, float> size)
    {
        var answer = 0f;
        var priority = int.MinValue;
        var components = part.WorldObject.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not ILayoutElement element || components[i] is SceneBehaviour { IsOn: false }) continue;
            if (element.LayoutPriority < priority) continue;
            var value = size(element);
            if (value < 0) continue;
            answer = element.LayoutPriority > priority ? value : Math.Max(answer, value);
            priority = element.LayoutPriority;
        }

        return answer;
    }
}
