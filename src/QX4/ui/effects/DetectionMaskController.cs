namespace Zarn;

/// <summary>Tints the screen with the image on its object for a while, except for holes around some widgets.</summary>
public class DetectionMaskController : SceneBehaviour, IMeshEffect
{
    const int MostHoles = 20;

    /// <summary>The shader of the material "TransparentWarningMask".</summary>
    public static readonly Shader MaskShader = InterfaceShader.Make("UI/WarningMask", $$"""
        uniform float _HoleCount;
        uniform vec4 _HoleCenters[{{MostHoles}}];
        uniform vec4 _HoleSizes[{{MostHoles}}];

        void main()
        {
            float cover = 1;
            for (int i = 0; i < int(_HoleCount); i++)
            {
                vec2 outside = abs(vUv1 - _HoleCenters[i].xy) - _HoleSizes[i].xy;
                cover *= _HoleSizes[i].x > 0 ? smoothstep(0, 12, length(max(outside, 0))) : 1;
            }

            outColor = picture() * cover * inside();
        }
        """);

    static readonly PropertyId holeCount = "_HoleCount";
    static readonly PropertyId holeCenters = "_HoleCenters";
    static readonly PropertyId holeSizes = "_HoleSizes";

    /// <summary>Duration in seconds.</summary>
    [Stored] public float DurationTime = 2;

    [Stored] List<RectTransform> targets = [];

    readonly Vector4[] centers = new Vector4[MostHoles];
    readonly Vector4[] sizes = new Vector4[MostHoles];
    Image image;

    /// <summary>True while the mask is shown and its holes follow their widgets.</summary>
    public bool HoldOn { get; set; }

    /// <summary>Shows the mask with holes around these widgets, of which only the first 20 count. Without any, it is hidden.</summary>
    public void SetTargets(List<RectTransform> uiTargets)
    {
        targets = uiTargets;
        UpdateShaderData();
    }

    public void UpdateShaderData()
    {
        if (!UpdateData()) return;
        image.Enabled = HoldOn = true;
        CancelCalls(nameof(SetImageDisable));
        CallLater(nameof(SetImageDisable), DurationTime);
    }

    /// <summary>Passes the holes to the shader. False if there is nothing to show.</summary>
    public bool UpdateData()
    {
        if (image.Material.OrNull() is not { } material) return false;
        var count = Math.Min(targets.Count, MostHoles);
        for (var i = 0; i < count; i++)
            (centers[i], sizes[i]) = targets[i].OrNull() is { } target
                ? (new Vector4(Transform.InverseTransformPoint(target.GetWidgetWorldPoint()).AsVector2(), 0, 0), new Vector4(target.Rect.Size / 2, 0, 0))
                : default;

        material.SetFloat(holeCount, count);
        material.Values.SetArray(holeCenters, centers);
        material.Values.SetArray(holeSizes, sizes);
        if (count == 0) SetImageDisable();
        return count > 0;
    }

    public void SetImageDisable() => image.Enabled = HoldOn = false;

    /// <summary>Adds each vertex's local position for the shader, because the holes are in local space.</summary>
    public void ModifyMesh(MeshBuilder mesh)
    {
        for (var i = 0; i < mesh.VertexCount; i++) mesh[i] = mesh[i] with { Uv1 = mesh[i].Position.AsVector2() };
    }

    protected override void OnCreated()
    {
        image = GetComponent<Image>()!;
        (image.RaycastTarget, image.Material) = (false, Loader.WorldWarMaterialLoader("TransparentWarningMask").OrNull()?.Copy());
        UpdateShaderData();
    }

    protected override void OnLateUpdate()
    {
        if (HoldOn) UpdateData();
    }
}
