using UIBinding;

namespace WorldMap;

/// <summary>Keeps a widget at a point of the map.</summary>
[ExecutionOrder(StepOrder.Hud)]
public class MapPlaceBinding : Vector2Binding
{
    Vector2 place;

    protected override void ApplyNewValue(Vector2 value) => place = value;

    protected override void OnLateUpdate()
    {
        if (WarpWeftObj.Interaction.OrNull() is not { } map || Transform.Parent is not RectTransform area) return;
        if (LuaRectTransformUtility.WorldPointToLocalRectangle(area, place.X, place.Y, map.Position.Z, out var x, out var y)) Transform.LocalPosition = new Vector3(x, y, 0);
    }
}
