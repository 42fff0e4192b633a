/*
 * Bakes a list of houses into one mesh and holds the shader that paints windows and roof details
 * on it. Merge writes each house as four walls and a flat roof into arrays sized beforehand,
 * already turned and moved to its place. Each vertex also carries its place on the face and the
 * face's size in metres, from which the shader works out panes and rims. The shader applies no
 * object transform, so moving the object that shows the mesh does not move the houses.
 */
namespace OrrinEngine;

/// <summary>Combines many flat-roofed houses into one mesh with vertices in world space.</summary>
public static class HouseBlock
{
    /// <summary>
    /// Merge derives each wall's left edge, width and middle from these normals, so they must stay
    /// horizontal unit axes.
    /// </summary>
    static readonly Vector3[] sides = [-Vector3.UnitZ, Vector3.UnitZ, -Vector3.UnitX, Vector3.UnitX];

    /// <summary>Creates the material for these meshes.</summary>
    public static Material MakeMaterial() => new(shader) { Queue = RenderQueue.Geometry + 10 };

    /// <summary>
    /// HasFlatRoof is not looked at: a pitched house in the list gets a flat top too. No floor is
    /// made, and an empty list gives a mesh with empty arrays.
    /// </summary>
    public static Mesh Merge(string name, IReadOnlyList<House> houses)
    {
        const int corners = 20; // four walls and a roof
        var positions = new Vector3[houses.Count * corners];
        var normals = new Vector3[houses.Count * corners];
        var sizes = new Vector2[houses.Count * corners];
        var places = new Vector2[houses.Count * corners];
        var colors = new Color32[houses.Count * corners];
        // Five faces of two triangles take 30 indices. Another face must raise this number and the
        // corners together, or Add runs past the arrays.
        var triangles = new int[houses.Count * 30];
        var (next, nextIndex) = (0, 0);
        foreach (var house in houses)
        {
            var (turn, half) = (house.Rotation, house.Size / 2);
            var wall = house.WallColor * 255;
            // The cast to byte cuts off fractions, so wall colours must lie between 0 and 1. Alpha
            // holds a chance that depends only on the house's place and so stays the same in every
            // bake: X = 10 and Z = 20 give 15.63, of which 0.63 is kept and stored as 160.
            var color = new Color32((byte)wall.X, (byte)wall.Y, (byte)wall.Z, (byte)(Mathx.Repeat(house.Position.X * 0.137f + house.Position.Z * 0.713f, 1) * 255));
            foreach (var normal in sides)
            {
                // Points to the wall's left as seen from outside. It is negative along its axis
                // for two of the sides, hence the absolute value below. With a size of 10 × 6 × 8,
                // the wall facing -X gets a reach of 4 and its middle at X = -5.
                var along = Vector3.Cross(Vector3.UnitY, normal);
                var (reach, middle) = (MathF.Abs(Vector3.Dot(along, half)), normal * half);
                Add(normal, new(2 * reach, house.Size.Y), (middle + along * reach, new(0, 0)), (middle + along * reach + Up(), new(0, house.Size.Y)),
                    (middle - along * reach + Up(), new(2 * reach, house.Size.Y)), (middle - along * reach, new(2 * reach, 0)));
            }

            // A roof is measured from its middle and passes half its size, unlike a wall, so that
            // the shader gets the distance to the border as size minus the absolute place.
            Add(Vector3.UnitY, new(half.X, half.Z), (new Vector3(-half.X, 0, -half.Z) + Up(), new(-half.X, -half.Z)), (new Vector3(-half.X, 0, half.Z) + Up(), new(-half.X, half.Z)),
                (new Vector3(half.X, 0, half.Z) + Up(), new(half.X, half.Z)), (new Vector3(half.X, 0, -half.Z) + Up(), new(half.X, -half.Z)));

            Vector3 Up() => Vector3.UnitY * house.Size.Y;

            void Add(Vector3 normal, Vector2 size, params ReadOnlySpan<(Vector3 Corner, Vector2 Place)> face)
            {
                // The indices come first because next still is the number of the face's first
                // corner here; with next at 4 they are 4, 5, 6, 4, 6, 7.
                foreach (var corner in (ReadOnlySpan<int>)[0, 1, 2, 0, 2, 3]) triangles[nextIndex++] = next + corner;
                foreach (var (corner, place) in face)
                {
                    positions[next] = house.Position + Vector3.Transform(corner, turn);
                    normals[next] = Vector3.Transform(normal, turn);
                    places[next] = place;
                    sizes[next] = size;
                    colors[next] = color;
                    next++;
                }
            }
        }

        return new Mesh { Name = name, Positions = positions, Normals = normals, Uvs = places, Uvs2 = sizes, Colors = colors, Triangles = triangles };
    }

    /// <summary>
    /// A normal that points up tells roofs from walls. Walls start their panes 1.2 m above the
    /// floor and fit whole ones of about 3.6 × 3.4 m: 18 × 11.4 m gives 5 × 3. Once a pixel covers
    /// three quarters of a pane, the pattern has faded to an even tint.
    /// </summary>
    static readonly Shader shader = new("House blocks", """
        layout(location = 0) in vec3 aPosition;
        layout(location = 1) in vec3 aNormal;
        layout(location = 2) in vec2 aUv;   // metres: along a wall and up, or from the middle of a roof
        layout(location = 3) in vec4 aColor; // and chance
        layout(location = 5) in vec2 aSize; // of the wall, or from the middle of the roof to its borders
        uniform sampler2D _Sea;
        uniform float _Half;
        out vec3 vLight;
        out vec2 vPlace;
        flat out vec4 vFace; // its size, 1 for a roof, chance
        out vec4 vHaze;

        void main()
        {
            gl_Position = uVP * vec4(aPosition, 1);
            float roof = step(0.5, aNormal.y), sunny = textureLod(_Sea, aPosition.xz / (2 * _Half) + 0.5, 0).g;
            float chance = fract(aColor.a * 17.3);
            vec3 top = chance < 0.22 ? vec3(0.36, 0.17, 0.10) : chance < 0.42 ? vec3(0.20, 0.20, 0.21) : chance < 0.55 ? vec3(0.26, 0.32, 0.36) : vec3(0.44, 0.40, 0.34);
            vec3 albedo = mix(aColor.rgb * (0.52 + 0.40 * fract(chance * 7.1)), top * (0.75 + 0.45 * aColor.a), roof);
            vec3 around = mix(vec3(0.46, 0.38, 0.28), vec3(0.36, 0.48, 0.72), aNormal.y * 0.5 + 0.5);
            vLight = albedo * (uSunColor.rgb * (max(dot(aNormal, uSun), 0) * sunny) + around * mix(0.5 + 0.03 * min(aUv.y, 12), 1.0, roof));
            vPlace = aUv;
            vFace = vec4(aSize, roof, aColor.a);
            vHaze = hazeOver(aPosition);
        }
        """, """
        in vec3 vLight;
        in vec2 vPlace;
        flat in vec4 vFace;
        in vec4 vHaze;
        out vec4 color;

        void main()
        {
            vec3 light = vLight;
            if (vFace.z > 0.5)
            {
                // a raised rim with machines and hatches inside
                vec2 rim = vFace.xy - abs(vPlace), cell = floor(vPlace / 5), inside = abs(fract(vPlace / 5) - 0.5);
                float machine = step(0.74, random(cell, vFace.w)) * step(max(inside.x, inside.y), 0.3) * step(3, min(rim.x, rim.y));
                light *= mix(min(rim.x, rim.y) < 0.8 ? 1.25 : 0.88, 0.45 + random(cell + 7, vFace.w), machine);
            }
            else
            {
                vec2 count = max(round((vFace.xy - vec2(0, 1.2)) / vec2(3.6, 3.4)), 1), panes = (vPlace - vec2(0, 1.2)) / (vFace.xy - vec2(0, 1.2)) * count;
                vec2 pixel = fwidth(panes), way = abs(fract(panes) - vec2(0.5, 0.55));
                float seen = 1 - clamp(max(pixel.x, pixel.y) * 1.6 - 0.2, 0, 1);
                vec2 share = clamp((vec2(vFace.w < 0.5 ? 0.24 : 0.42, 0.25) - way) / max(pixel, 1e-4) + 0.5, 0, 1);
                float window = mix(0.25, share.x * share.y, seen) * step(0, panes.y);
                light = mix(light, mix(uZenith.rgb, uHorizonAway.rgb, 0.4) * (0.2 + 0.3 * seen * random(floor(panes), vFace.w)) + 0.01, window * 0.9);
            }

            color = vec4(tone(mix(light, vHaze.rgb, vHaze.a)), 1);
        }
        """);
}
