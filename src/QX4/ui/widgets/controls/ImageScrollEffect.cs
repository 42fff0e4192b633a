/// <summary>Scrolls the texture of the image on its object horizontally.</summary>
public class ImageScrollEffect : SceneBehaviour, IMeshEffect
{
    public static readonly PropertyId ScrollX = "_ScrollSpeedX";

    // The interface's shared texture can't repeat: this reads the sprite's own.
    static readonly Shader shader = InterfaceShader.Make("UI/ImageScroll", """
        uniform sampler2D _Picture;
        uniform float _ScrollSpeedX; // widths a second

        void main()
        {
            vec4 own = textureLod(_Picture, vec2(fract(vUv1.x + uTime * _ScrollSpeedX), vUv1.y), 0) * vColor;
            outColor = vec4(own.rgb * own.a, own.a) * inside();
        }
        """);

    [Stored] public Image? img;

    /// <summary>Speed in texture pixels per second.</summary>
    [Stored] public float PixelSpeed = 20;

    Material? material;

    /// <summary>Creates the image's own material. Scripts may call it again.</summary>
    public void Init()
    {
        if (!img.Exists()) return;
        img.Material = material = InterfaceShader.MakeMaterial(shader);
        SetSpeed();
    }

    public void ModifyMesh(MeshBuilder mesh)
    {
        for (var i = 0; i < mesh.VertexCount; i++) mesh[i] = mesh[i] with { Uv1 = mesh[i].Uv0 };
        SetSpeed(); // the sprite may be another one now
    }

    protected override void OnValidate()
    {
        if (!img.Exists()) img = GetComponent<Image>();
    }

    protected override void OnCreated() => Init();

    protected override void OnEnabled() => SetSpeed();

    void SetSpeed()
    {
        if (!material.Exists() || !img.Exists() || img.OverrideSprite.OrNull() is not { } sprite) return;
        material.SetFloat(ScrollX, PixelSpeed / sprite.Size.X);
        material.SetTexture("_Picture", sprite.Texture);
    }
}
