/*
 * Swaps the intact carrier for its wreck when PlayDestroyed is called. The wreck takes over the
 * model's pose and becomes active, and then a tween moves or turns each piece. PlayExplosion puts
 * a separate effect beside the wreck under the same parent and remembers it in explosionTrans,
 * which OnUpdate lowers frame by frame until it is cleared.
 */
namespace Zarn;

/// <summary>The drone carrier's wreck, which replaces its model in an explosion and breaks apart.</summary>
public class DroneCarrierDestroy : SceneBehaviour
{
    const float ExplosionScale = 2.5f;

    [Stored] public WorldObject normalModel;
    [Stored] public Transform? ruinedModel;
    [Stored] public DroneCarrierDestroyTweenParam[] TweenParams = [];

    // The explosion sinks to this height below the carrier, by this share of the way a second.
    [Stored] public float explosionTargetPosY = -100;
    [Stored] public float explosionFallSpeed = 20;

    Transform? explosionTrans;

    public void PlayDestroyed()
    {
        PlayExplosion();
        // The pose is copied in local values, so the two objects coincide only if their parents
        // do.
        var model = normalModel.Transform;
        (Transform.LocalPosition, Transform.LocalRotation) = (model.LocalPosition, model.LocalRotation);
        normalModel.SetActive(false);
        WorldObject.SetActive(true);
        foreach (var piece in TweenParams)
        {
            if (piece.moveTrans.Exists()) piece.moveTrans.TweenLocalPosition(piece.targetPos, piece.moveTime).SetEase(Ease.InQuad); // it falls
            if (piece.rotateTrans.Exists()) piece.rotateTrans.TweenLocalRotation(Mathx.Euler(piece.targetEuler), piece.rotateTime);
        }
    }

    public void PlayExplosion()
    {
        UnitsAudioHelper.PlayClip("PlayerPlane_exp", Transform.Position);
        // Without a template only the sound plays, and explosionTrans stays unset, so OnUpdate has
        // nothing to move.
        if (Loader.ExplosionLoader("DroneCarrierExplosion").OrNull() is not { } template) return;
        var explosion = Engine.Instantiate(template, Transform.Parent);
        explosionTrans = explosion.Transform;
        explosionTrans.LocalPosition = Vector3.Zero;
        explosionTrans.LocalEuler = new Vector3(0, 90, 0);
        explosionTrans.LocalScale = new Vector3(ExplosionScale);
        explosion.GetComponent<ExplosionParticleSystem>().OrNull()?.MakeEffect((int)CameraFacing.Never);
    }

    protected override void OnUpdate()
    {
        if (!explosionTrans.Exists()) return;
        var place = explosionTrans.LocalPosition;
        if (place.Y <= explosionTargetPosY)
            explosionTrans = null;
        else
            explosionTrans.LocalPosition = place with { Y = Mathx.Lerp(place.Y, explosionTargetPosY, Time.Delta * explosionFallSpeed) };
    }
}
