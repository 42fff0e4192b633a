/*
 * Gives the graphic a material of its own when the first value arrives, then fades between colour
 * and grey through one shader uniform.
 */
namespace UIBinding;

/// <summary>Draws a graphic in greyscale while its value is true. It then needs a separate draw call.</summary>
public class VistaActiveGrayBinding : BooleanBinding
{
    /// <summary>
    /// Must match the uniform's name in the shader source below.
    /// </summary>
    const string Switch = "_GrayEnable";

    static readonly Shader grayShader = InterfaceShader.Make("UI/CustomGray", """
        uniform float _GrayEnable;

        void main()
        {
            vec4 color = picture();
            outColor = vec4(mix(color.rgb, vec3(dot(color.rgb, vec3(0.3, 0.59, 0.11))), _GrayEnable), color.a) * inside();
        }
        """);

    [Stored] public Graphic? _graphic;

    Material? grayMat;

    protected override void FindWidgets() => FindWidget(ref _graphic);

    protected override void ApplyNewValue(bool newValue)
    {
        if (!_graphic.Exists()) return;
        if (!grayMat.Exists())
        {
            _graphic.Material = grayMat = InterfaceShader.MakeMaterial(grayShader);
            grayMat.SetFloat(Switch, 0);
        }

        // At 0 the colour is unchanged; at 1 pure red becomes 0.3 grey. While disabled, the
        // material keeps its last setting.
        if (Enabled) grayMat.SetFloat(Switch, newValue ? 1 : 0);
    }
}
