namespace Zarn;

/// <summary>A plane on its wheels in the hangar, with its engines off.</summary>
public class ParkedPlane : SceneBehaviour
{
    const string Nozzles = "Skin/JL";

    protected override void OnCreated()
    {
        if (Transform.Find(Nozzles).OrNull()?.GetComponent<Renderer>() is var glow && glow.Exists()) ModelShader.SetPower(glow, 0);
        VistaTools.SetLayer(WorldObject, LayerMgr.Layer_FightUnit);

        var outline = MeasureOutline();
        if (outline.Count == 0) return;
        var middle = new Vector2(0, (outline.Min(corner => corner.Y) + outline.Max(corner => corner.Y)) / 2);
        Transform.LocalPosition = Transform.LocalPosition with { Z = -middle.Y }; // nose and tail sweep the same circle
        WorldObject.FindComponent<HangarCamera>().OrNull()?.Frame(outline.Max(corner => Vector2.Distance(corner, middle)));
    }

    /// <summary>Its corners as seen from above, in metres to the right and ahead.</summary>
    List<Vector2> MeasureOutline() =>
    [
        .. from part in WorldObject.GetComponentsInChildren<MeshRenderer>()
           from corner in part.Mesh.OrNull()?.Positions ?? []
           let place = Transform.InverseTransformPoint(part.Transform.TransformPoint(corner)) * Transform.LocalScale
           select new Vector2(place.X, place.Z),
    ];
}
