namespace Zarn;

/// <summary>Shows a part of the hangar with baked lighting.</summary>
public class BakedModel : SceneBehaviour
{
    protected override void OnCreated()
    {
        VistaTools.SetLayer(WorldObject, LayerMgr.Layer_Hangar);
        foreach (var part in WorldObject.GetComponentsInChildren<MeshRenderer>())
            part.SharedMaterial = new Material(Shader.Unlit)
            {
                Texture = part.SharedMaterial.OrNull()?.Texture,
                Queue = RenderQueue.Background, // it hides most of the landscape, which then costs little
            };
    }
}
