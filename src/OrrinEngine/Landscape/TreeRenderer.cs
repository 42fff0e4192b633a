/*
 * Draws trees as upright cards, one instanced call per visible tile. A Forest is built first, on
 * any thread, and sorts the trees into tiles that each own a range of one buffer; Show then takes
 * it over, and must do so before the first Draw. Draw takes only the front part of a tile's range,
 * shorter with distance. The shader applies the same distances to each tree and lets it grow or
 * shrink, so the two must agree.
 */
namespace OrrinEngine;

/// <summary>Draws the trees near the camera. They thin out with distance, where only the ground texture shows the woods.</summary>
public sealed class TreeRenderer : Renderer
{
    const float TileSize = 320;

    /// <summary>Metres up to which every tree is there, and from which on there is none.</summary>
    const float FullUpTo = 225, NoneFrom = 1725;

    /// <summary>
    /// Stands on y 0 and is 1 high, so the shader can scale it by the tree's height. It needs no
    /// texture coordinates, as the shader derives them from the position.
    /// </summary>
    static readonly Mesh card = new()
    {
        Name = "Tree",
        Positions = [new(-0.5f, 0, 0), new(-0.5f, 1, 0), new(0.5f, 1, 0), new(0.5f, 0, 0)],
        Triangles = [0, 1, 2, 0, 2, 3],
    };

    Forest forest = null!;

    /// <summary>
    /// Rules out culling as a whole; Draw tests each tile instead.
    /// </summary>
    protected internal override Bounds LocalBounds => Bounds.Everywhere;

    internal void Show(Forest forest)
    {
        this.forest = forest;
        // Half of the cards are mirrored in the shader, which reverses their triangles, so no side
        // may be culled.
        var material = new Material(shader) { Queue = RenderQueue.Geometry + 50, Cull = CullMode.None, Texture = SoftSprites.Picture };
        material.SetVector("_Reach", new Vector2(FullUpTo, NoneFrom));
        SharedMaterial = material;
    }

    protected internal override void Draw(in DrawContext context, int part)
    {
        foreach (ref readonly var tile in forest.Tiles.AsSpan())
        {
            // The nearest point gives the largest share that any tree in the tile can have.
            var distance = Vector3.Distance(context.Eye, tile.Box.Nearest(context.Eye));
            if (distance >= NoneFrom || !context.Frustum.MaySee(tile.Box)) continue;
            var share = Math.Clamp((NoneFrom - distance) / (NoneFrom - FullUpTo), 0, 1);
            // At 975 metres the share is 0.5, and 51 of 101 trees are drawn. Those left out have
            // an Order above the share, so the shader would give them size 0 anyway, and nothing
            // pops.
            context.DrawInstanced(card, context.Material, forest.Looks, tile.First, (int)MathF.Ceiling(tile.Count * share));
        }
    }

    /// <summary>Always infinite: trees fade out near the camera, so it needn't move its near plane.</summary>
    protected internal override float DistanceFrom(Vector3 point) => float.PositiveInfinity;

    /// <summary>Trees sorted into tiles, on any thread.</summary>
    internal sealed class Forest
    {
        /// <param name="trees">The trees in random order.</param>
        public Forest(Tree[] trees)
        {
            var room = Looks.Resize(trees.Length);
            var next = 0;
            var found = new List<Tile>();
            // Floor keeps -10 and 10 in different tiles, where a cast would put both in tile 0.
            // GroupBy keeps the order within a group, so each tile stays random and its front part
            // is an even sample.
            foreach (var group in trees.GroupBy(tree => (MathF.Floor(tree.Position.X / TileSize), MathF.Floor(tree.Position.Z / TileSize))))
            {
                var own = group.ToArray();
                var box = Bounds.Empty;
                var first = next;
                for (var i = 0; i < own.Length; i++)
                {
                    box.Add(own[i].Position);
                    // Four trees get 0.125, 0.375, 0.625 and 0.875.
                    room[next++] = new Look(new Vector4(own[i].Position, own[i].Height), (i + 0.5f) / own.Length);
                }

                // The box holds only the feet of the trees; 20 metres make room for what stands on
                // them.
                found.Add(new Tile(first, own.Length, box.Grown(20)));
            }

            Tiles = [.. found];
        }

        public Instances<Look> Looks { get; } = new();

        public Tile[] Tiles { get; }
    }

    internal readonly record struct Tile(int First, int Count, Bounds Box);

    /// <param name="Place">The position, with the tree's height in w.</param>
    /// <param name="Order">From 0 to 1; the last are the first to be left out.</param>
    internal readonly record struct Look(Vector4 Place, float Order);

    /// <summary>
    /// A tree with Order 0.5 starts to grow at 975 metres and is full-sized when its share is 0.125
    /// higher, at 787.5. Its height also serves as the seed for picture, mirroring and leaf colour.
    /// Mirroring flips the sun's sideways part too, so that the light still comes from the right
    /// side.
    /// </summary>
    static readonly Shader shader = new("Trees", """
        layout(location = 0) in vec3 aPosition;
        layout(location = 8) in vec4 aPlace;
        layout(location = 9) in float aOrder;
        uniform vec2 _Reach;
        uniform sampler2D _Sea;
        uniform float _Half;
        out float vSunny;
        out vec2 vUv;
        out vec3 vSun;
        out vec3 vLeaves;
        out vec4 vHaze;

        void main()
        {
            vec3 way = aPlace.xyz - uEye;
            float share = (_Reach.y - length(way)) / (_Reach.y - _Reach.x);
            float size = aPlace.w * clamp((share - aOrder) * 8, 0, 1); // grows out of the ground as one comes nearer

            vec3 toEye = -normalize(way), right = normalize(vec3(-toEye.z, 0, toEye.x));
            vec3 across = cross(right, toEye);
            vec3 up = normalize(mix(vec3(0, 1, 0), across * sign(across.y), 0.55)); // leans back when seen from above
            float chance = fract(aPlace.w * 7.31), kind = fract(aPlace.w * 3.17), side = chance > 0.5 ? 1 : -1;
            vec3 world = aPlace.xyz - vec3(0, size * 0.13, 0) + right * (aPosition.x * size * side) + up * (aPosition.y * size);
            gl_Position = uVP * vec4(world, 1);

            vUv = vec2((kind > 0.5 ? 0.5 : 0.75) + 0.25 * (aPosition.x + 0.5), 0.75 + 0.25 * aPosition.y);
            vSun = vec3(dot(uSun, right) * side, dot(uSun, up), dot(uSun, toEye));
            vLeaves = mix(vec3(0.040, 0.070, 0.021), vec3(0.092, 0.105, 0.030), chance * kind);
            vSunny = textureLod(_Sea, aPlace.xz / (2 * _Half) + 0.5, 0).g;
            vHaze = hazeOver(world);
        }
        """, """
        in float vSunny;
        in vec2 vUv;
        in vec3 vSun;
        in vec3 vLeaves;
        in vec4 vHaze;
        out vec4 color;
        uniform sampler2D _MainTex;

        void main()
        {
            vec4 spot = texture(_MainTex, vUv);
            if (spot.a < 0.42) discard;
            vec2 facing = spot.rg * 2 - 1;
            float lit = dot(vec3(facing, sqrt(max(1 - dot(facing, facing), 0))), vSun) * 0.75 + 0.25;
            vec3 light = vLeaves * (uSunColor.rgb * (clamp(lit, 0, 1) * spot.b + 0.10) * 1.15 * vSunny + vec3(0.34, 0.45, 0.62) * (0.25 + 0.75 * spot.b));
            color = vec4(tone(mix(light, vHaze.rgb, vHaze.a)), 1);
        }
        """);
}
