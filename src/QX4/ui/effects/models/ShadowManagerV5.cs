/*
 * Sets the sprite, position and scale of the shadow from the plane's configuration. lastPlaneId
 * lets repeated calls for the same plane return early.
 */
using Zarn;

/// <summary>Shows the painted ground shadow of the displayed plane.</summary>
public class ShadowManagerV5 : SceneBehaviour
{
    [Stored] public Transform ShadowTrans;
    [Stored] public SpriteRenderer spriteRenderer;

    int lastPlaneId;

    public void UpdateShadow(int planeId, Transform? currentPlaneTransform)
    {
        // The transform only has to exist; its pose isn't read. Without it the id isn't recorded,
        // so a later call can still apply it.
        if (!currentPlaneTransform.Exists() || planeId == lastPlaneId) return;
        lastPlaneId = planeId;
        var planes = CfgDataCollection.GetPlaneMiscCfgData();
        spriteRenderer.Sprite = Loader.ShadowSpriteLoader(planes.GetPlaneShadowTexture(planeId));
        (ShadowTrans.LocalPosition, ShadowTrans.LocalScale) = (planes.GetPlaneShadowPosition_Hangar(planeId), new Vector3(planes.GetPlaneShadowScale_Hangar(planeId)));
    }
}
