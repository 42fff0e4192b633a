/*
 * Walks the node tree of a parsed glTF file and builds a matching tree of objects outside any
 * scene. One Reading serves one file, so its nodes share meshes and materials. Add poses a node,
 * gives it a renderer if it has a mesh, and recurses into its children. ReadMesh joins a mesh's
 * primitives into one set of vertices with a triangle list for each. A primitive's index also
 * selects its material in AddRenderer, so both loops must keep the same order.
 */
using SharpGLTF.Schema2;

namespace OrrinEngine;

/// <summary>
/// Reads .glb models as templates: nodes with their names and poses, meshes, materials. The files are right-handed, the world is
/// left-handed, so x is mirrored here and triangles are turned round; left stays left.
/// </summary>
sealed class ModelReader() : AssetReader<WorldObject>(".glb")
{
    protected override WorldObject Read(AssetFile file)
    {
        var model = ParsedModels.Take(file);
        var reading = new Reading();
        var tops = (model.DefaultScene ?? throw new InvalidDataException("the model has no scene")).VisualChildren.ToArray();
        // A lone top node becomes the template itself and keeps its own pose. Several, or none,
        // hang below a new root named after the file.
        if (tops.Length == 1) return reading.Add(tops[0], parent: null);

        var root = new WorldObject(file.Name, scene: null);
        foreach (var top in tops) reading.Add(top, root.Transform);
        return root;
    }

    /// <summary>What the nodes of one file share.</summary>
    sealed class Reading
    {
        readonly Dictionary<SharpGLTF.Schema2.Mesh, Mesh> meshes = [];
        readonly ModelMaterials materials = new();

        public WorldObject Add(Node node, Transform? parent)
        {
            var added = new WorldObject(node.Name ?? "Node", scene: null);
            var pose = node.LocalTransform.GetDecomposed();
            var position = MirrorX(pose.Translation);
            // Mirroring x reverses turns about y and z but not those about x: 90° about y, (0,
            // 0.71, 0, 0.71), becomes (0, -0.71, 0, 0.71).
            var turn = new Quaternion(pose.Rotation.X, -pose.Rotation.Y, -pose.Rotation.Z, pose.Rotation.W);
            if (parent.Exists() && node.Mesh != null && !turn.IsIdentity)
            {
                // parts that move turn about their hinge, so that no turn at all is how they rest
                parent = AddHinge(added.Name, parent, position, turn);
                (position, turn) = (Vector3.Zero, Quaternion.Identity);
            }

            added.Transform.LocalPosition = position;
            added.Transform.LocalRotation = turn;
            added.Transform.LocalScale = pose.Scale;
            // The pose set above is already relative to the parent, which may be the hinge, so it
            // must not be recomputed from world space.
            if (parent.Exists()) added.Transform.SetParent(parent, keepWorld: false);
            if (node.Mesh is { } mesh) AddRenderer(added, mesh);
            foreach (var child in node.VisualChildren) Add(child, added.Transform);
            return added;
        }

        /// <summary>
        /// Takes over the position and turn of a part. The scale stays on the part: it applies
        /// before the turn, so both together still give the node's pose.
        /// </summary>
        static Transform AddHinge(string part, Transform parent, Vector3 position, Quaternion rotation)
        {
            var hinge = new WorldObject(part + "Hinge", scene: null).Transform;
            (hinge.LocalPosition, hinge.LocalRotation) = (position, rotation);
            hinge.SetParent(parent, keepWorld: false);
            return hinge;
        }

        void AddRenderer(WorldObject target, SharpGLTF.Schema2.Mesh source)
        {
            if (!meshes.TryGetValue(source, out var mesh)) meshes[source] = mesh = ReadMesh(source);
            var renderer = target.AddComponent<MeshRenderer>();
            renderer.Mesh = mesh;
            for (var part = 0; part < source.Primitives.Count; part++)
                renderer.SetMaterial(part, materials.Of(source.Primitives[part].Material));

            // a badge shows nothing until it gets a picture
            renderer.Enabled = source.Primitives.Any(part => !ModelMaterials.IsInvisible(part.Material));
        }

        static Mesh ReadMesh(SharpGLTF.Schema2.Mesh source)
        {
            var (positions, normals) = (new List<Vector3>(), new List<Vector3>());
            var uvs = new List<Vector2>();
            var looks = new List<Vector2>();
            var colors = new List<Color32>();
            var mesh = new Mesh { Name = source.Name ?? "" };
            for (var part = 0; part < source.Primitives.Count; part++)
            {
                // Counts the vertices of earlier primitives, by which this one's indices are
                // shifted: after 24 vertices, the triangle (0, 1, 2) is stored as (24, 26, 25).
                var (primitive, first) = (source.Primitives[part], positions.Count);
                var corners = primitive.GetVertexAccessor("POSITION").AsVector3Array();
                positions.AddRange(corners.Select(MirrorX));
                // Missing attributes are filled, here with zeros and for colours with white, so
                // that the lists stay as long as the positions and the shifted indices fit them.
                normals.AddRange(primitive.GetVertexAccessor("NORMAL")?.AsVector3Array().Select(MirrorX) ?? new Vector3[corners.Count]);
                uvs.AddRange(primitive.GetVertexAccessor("TEXCOORD_0")?.AsVector2Array().Select(FlipV) ?? new Vector2[corners.Count]);
                // Not flipped like the first uv, since it holds metalness and emission instead of
                // a place in the picture.
                looks.AddRange(primitive.GetVertexAccessor("TEXCOORD_1")?.AsVector2Array() ?? (IEnumerable<Vector2>)new Vector2[corners.Count]);
                colors.AddRange(primitive.GetVertexAccessor("COLOR_0")?.AsVector4Array().Select(ToColor) ?? Enumerable.Repeat(new Color32(255, 255, 255), corners.Count));
                mesh.SetTriangles(part, [.. primitive.GetTriangleIndices().SelectMany(t => (int[])[first + t.A, first + t.C, first + t.B])]);
            }

            mesh.Positions = [.. positions];
            mesh.Normals = [.. normals];
            mesh.Uvs = [.. uvs];
            (mesh.Uvs2, mesh.Colors) = ([.. looks], [.. colors]);
            return mesh;
        }

        static Vector3 MirrorX(Vector3 v) => v with { X = -v.X };

        static Vector2 FlipV(Vector2 uv) => uv with { Y = 1 - uv.Y };

        static Color32 ToColor(Vector4 color) => (Color)color;
    }
}
