namespace OrrinEngine;

/// <summary>Draws the shadow that an object casts on the ground, for vehicles that stand there or fly low.</summary>
[ExecutionOrder(StepOrder.Camera + 50)] // after they have moved
public sealed class GroundShadow : Renderer
{
    // Metres above the landscape at which the shadow begins to fade, and at which it is gone.
    const float SharpUpTo = 25;
    const float GoneFrom = 110;

    static readonly PropertyId ground = "_Ground";
    static readonly PropertyId look = "_Look";

    static readonly Shader shader = new("GroundShadow", """
        layout(location = 0) in vec3 aPosition;
        uniform vec4 _Ground; // its plane
        uniform vec2 _Look;   // how dark; the share of the way to the eye by which it lies before the ground

        void main()
        {
            vec3 world = (uModel * vec4(aPosition, 1)).xyz;
            world -= uSun * (dot(_Ground, vec4(world, 1)) / dot(_Ground.xyz, uSun));
            gl_Position = uVP * vec4(mix(world, uEye, _Look.y), 1); // the same place in the picture
        }
        """, """
        out vec4 color;
        uniform vec2 _Look;

        void main() { color = vec4(mix(vec3(1), vec3(0.42, 0.46, 0.56), _Look.x), 1); }
        """);

    static readonly Material material = new(shader)
    {
        Queue = RenderQueue.Transparent - 100,
        Blend = BlendMode.Multiply,
        Cull = CullMode.None,
        Depth = DepthMode.Test,
        Stencil = new StencilMode(StencilUse.Raise, 0), // once a pixel, however many parts lie above it
    };

    readonly List<MeshRenderer> parts = [];

    public GroundShadow() => SharedMaterial = material;

    /// <summary>Height of the ground in world space, if it is flat.</summary>
    [Stored] public float Height { get; set; }

    /// <summary>Projects the shadow on the landscape instead of flat ground.</summary>
    [Stored] public bool FollowsLandscape { get; set; }

    /// <summary>Opacity from 0 to 1.</summary>
    public float Darkness { get; private set; }

    protected internal override Bounds LocalBounds => Bounds.Empty;

    public override Bounds Bounds => Darkness > 0 ? Bounds.Everywhere : Bounds.Empty;

    protected internal override void OnStart() => WorldObject.GetComponentsInChildren(parts, includeInactive: true);

    protected internal override void OnLateUpdate()
    {
        if (!FollowsLandscape)
            Lay(Vector3.UnitY * Height, Vector3.UnitY, darkness: 1, height: 0);
        else if (Landscape.Current.OrNull() is { } landscape)
            Follow(landscape);
    }

    /// <summary>Draws the shadow from the meshes that the camera sees. A distant vehicle thus gets the shadow of its low-detail model.</summary>
    protected internal override void Draw(in DrawContext context, int part)
    {
        foreach (var caster in parts)
            if (caster.Exists() && caster.IsVisible && caster.Mesh.Exists())
                context.Draw(caster.Mesh, context.Material, caster.Transform.LocalToWorld, own: Values);
    }

    internal override void Rehearse(in DrawContext context, int part)
    {
        if (parts is [var caster, ..] && caster.Exists() && caster.Mesh.Exists()) context.Draw(caster.Mesh, context.Material, Rehearsal.Nothing, own: Values);
    }

    protected internal override float DistanceFrom(Vector3 point) => float.PositiveInfinity;

    /// <summary>Finds where the sunlight through the object meets the ground. It approaches the point in half steps, which settle on slopes too.</summary>
    void Follow(Landscape landscape)
    {
        var (sun, place) = (Lighting.SunDirection, Transform.Position);
        for (var i = 0; i < 10; i++) place -= sun * ((place.Y - landscape.SurfaceAt(place.X, place.Z)) / sun.Y / 2);
        place.Y = landscape.SurfaceAt(place.X, place.Z);

        var normal = landscape.NormalAt(place.X, place.Z);
        var height = Transform.Position.Y - place.Y;
        var sunny = Mathx.InverseLerp(0.1f, 0.3f, Vector3.Dot(normal, sun)); // slopes that face away lie in their own shade
        Lay(place, normal, sunny * Mathx.InverseLerp(GoneFrom, SharpUpTo, height), height);
    }

    /// <summary>Places the shadow. The higher the object, the farther the shadow is raised above the ground, so that bumps don't cut into it.</summary>
    void Lay(Vector3 place, Vector3 normal, float darkness, float height)
    {
        Darkness = darkness;
        Values.SetVector(ground, new Vector4(normal, -Vector3.Dot(normal, place)));
        Values.SetVector(look, new Vector2(darkness, Math.Clamp((height - 3) * 0.01f, 0.004f, 0.2f)));
    }
}
