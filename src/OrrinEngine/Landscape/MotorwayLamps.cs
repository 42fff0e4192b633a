namespace OrrinEngine;

/// <summary>Draws the lamp posts along the motorways' centre, as far as they are visible.</summary>
public sealed class MotorwayLamps : Renderer
{
    const float Step = 55; // metres from one to the next
    const float Reach = 1400;

    static readonly Mesh post = MakePost();

    readonly Instances<Post> seen = new();
    Post[] posts = [];

    protected internal override Bounds LocalBounds => posts.Length > 0 ? Bounds.Everywhere : Bounds.Empty;

    protected internal override void OnCreated()
    {
        if (Landscape.Current.OrNull() is not { } landscape) return;
        var land = landscape.Shape.Land;
        posts = [.. from motorway in landscape.Settings.Motorways
                    from spot in motorway.Walk(Step)
                    let ground = land.HeightAt(spot.Place.X, spot.Place.Y)
                    where ground is > 2 and < 26
                    select new Post(new Vector4(spot.Place.X, ground, spot.Place.Y, MathF.Atan2(spot.Way.X, spot.Way.Y)))];
        SharedMaterial = new Material(shader) { Queue = RenderQueue.Geometry + 20 };
    }

    protected internal override void Draw(in DrawContext context, int part)
    {
        var room = seen.Resize(posts.Length);
        var count = 0;
        foreach (var one in posts)
            if (Vector3.DistanceSquared(one.Place.AsVector3(), context.Eye) < Reach * Reach && context.Frustum.MaySee(one.Place.AsVector3(), 20))
                room[count++] = one;

        context.DrawInstanced(post, context.Material, seen, 0, count);
    }

    protected internal override float DistanceFrom(Vector3 point) => float.PositiveInfinity;

    static Mesh MakePost()
    {
        var masonry = new Masonry();
        var steel = new Masonry.Paint(0xB0B4B6);
        masonry.Box(steel, new(-0.3f, 0, -0.3f), new(0.3f, 14, 0.3f));
        masonry.Box(steel, new(-6, 14, -0.35f), new(6, 14.5f, 0.35f));
        return masonry.Finish("Lamp post");
    }

    /// <param name="Place">The position, with the yaw in w.</param>
    readonly record struct Post(Vector4 Place);

    static readonly Shader shader = new("Motorway lamps", """
        layout(location = 0) in vec3 aPosition;
        layout(location = 1) in vec3 aNormal;
        layout(location = 8) in vec4 aPlace; // and yaw
        out vec3 vColor;

        void main()
        {
            // a post grows out of the ground as one comes nearer
            vec3 world = aPlace.xyz + turned(aPosition, aPlace.w) * vec3(1, smoothstep(1400.0, 1100.0, distance(aPlace.xyz, uEye)), 1);
            gl_Position = uVP * vec4(world, 1);
            vec3 light = vec3(0.30) * (uSunColor.rgb * max(dot(turned(aNormal, aPlace.w), uSun), 0) + vec3(0.40, 0.46, 0.60));
            vec4 haze = hazeOver(world);
            vColor = tone(mix(light, haze.rgb, haze.a));
        }
        """, """
        in vec3 vColor;
        out vec4 color;

        void main() { color = vec4(vColor, 1); }
        """);
}
