namespace Zarn;

/// <summary>
/// The hangar's polished floor with its turntable, at its object's origin. Two small cameras draw its blurred reflections and the fighter's soft
/// shadow.
/// </summary>
public partial class HangarFloor : SceneBehaviour
{
    const int MirrorWidth = 480, MirrorHeight = 270, ShadowPixels = 128;

    static readonly PropertyId stepName = "_Step", turnName = "_Turn", toShadowName = "_ToShadow";

    [Stored] public Renderer? Floor;

    /// <summary>The turntable, with which the floor's marks rotate.</summary>
    [Stored] public Transform? Stand;

    /// <summary>The player's camera.</summary>
    [Stored] public Camera? Eye;

    /// <summary>The camera for the reflections, which is positioned here.</summary>
    [Stored] public Camera? Mirror;

    /// <summary>The camera for the shadow, which looks down on the fighter against a clear background.</summary>
    [Stored] public Camera? Shadow;

    readonly List<RenderTexture> pictures = [];
    Material? material;

    protected override void OnStart()
    {
        if (!Floor.Exists() || !Mirror.Exists() || !Shadow.Exists()) return;
        material = new Material(floorShader) { Texture = Floor.SharedMaterial.OrNull()?.Texture, Queue = RenderQueue.Background };
        material.SetTexture("_Mirror", Blurred(Mirror, MirrorWidth, MirrorHeight, new Vector2(0.9f, 1.5f)));
        material.SetTexture("_Shadow", Blurred(Shadow, ShadowPixels, ShadowPixels, new Vector2(1.3f)));
        material.SetMatrix(toShadowName, Transform.LocalToWorld * Shadow.WorldToCamera * Shadow.Projection);
        Floor.SharedMaterial = material;
        Floor.WorldObject.Layer = WorldObject.Layer; // not in its own mirror
    }

    protected override void OnLateUpdate()
    {
        if (!material.Exists() || !Eye.Exists() || !Mirror.Exists()) return;
        var reflection = Matrix4x4.CreateReflection(new Plane(Vector3.UnitY, -Transform.Position.Y));
        Mirror.Transform.Position = Vector3.Transform(Eye.Transform.Position, reflection);
        Mirror.WorldToCamera = reflection * Eye.WorldToCamera;
        (Mirror.FieldOfView, Mirror.Aspect) = (Eye.FieldOfView, Eye.Aspect);
        if (Stand.Exists()) material.SetFloat(turnName, Stand.LocalEuler.Y * Mathx.DegToRad);
    }

    protected override void OnDestroyed()
    {
        foreach (var picture in pictures) Engine.Destroy(picture);
        material = null; // scripts know the old hangar for a while, and would keep the floor's texture on the GPU
    }

    /// <summary>Gives a camera a picture to draw into, and returns a second one that always holds the same out of focus.</summary>
    RenderTexture Blurred(Camera camera, int width, int height, Vector2 pixels)
    {
        var (sharp, soft) = (new RenderTexture(width, height), new RenderTexture(width, height, depth: false));
        var blur = new Material(blurShader) { Depth = DepthMode.Ignore, Cull = CullMode.None };
        blur.SetVector(stepName, pixels / sharp.Size);
        camera.Target = sharp;
        camera.BeforeEffects += (in DrawContext _) => sharp.DrawTo(soft, blur);
        pictures.AddRange([sharp, soft]);
        return soft;
    }
}
