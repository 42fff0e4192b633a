namespace OrrinEngine;

/// <summary>The shadow that an object's meshes cast on flat ground, for vehicles that stand there.</summary>
public sealed class GroundShadow : SceneBehaviour
{
    static readonly PropertyId ground = "_Ground";

    static readonly Shader shader = new("GroundShadow", """
        layout(location = 0) in vec3 aPosition;
        uniform float _Ground;

        void main()
        {
            vec3 world = (uModel * vec4(aPosition, 1)).xyz;
            world -= uSun * ((world.y - _Ground) / uSun.y);
            gl_Position = uVP * vec4(mix(world, uEye, 0.004), 1); // the same place in the picture, but a little before the ground
        }
        """, """
        out vec4 color;

        void main() { color = vec4(0.42, 0.46, 0.56, 1); }
        """);

    /// <summary>Height of the ground in the world.</summary>
    [Stored] public float Height { get; set; }

    protected internal override void OnStart()
    {
        var material = new Material(shader)
        {
            Queue = RenderQueue.Transparent - 100,
            Blend = BlendMode.Multiply,
            Cull = CullMode.None,
            Depth = DepthMode.Test,
            Stencil = new StencilMode(StencilUse.Raise, 0), // once a pixel, however many parts lie above it
        };
        material.SetFloat(ground, Height);
        foreach (var part in WorldObject.GetComponentsInChildren<MeshRenderer>())
        {
            var shadow = part.WorldObject.AddComponent<MeshRenderer>();
            (shadow.Mesh, shadow.SharedMaterial) = (part.Mesh, material);
        }
    }
}
