/*
 * Finds the camera and creates the material on first use, then keeps them while they exist; a
 * shader assigned later doesn't replace an existing material.
 */
namespace Zarn;

/// <summary>Base of camera effects that use one shader.</summary>
public class PostEffectBase : SceneBehaviour
{
    [Stored] public Shader? shader;

    protected bool activeEffect;

    public Camera? TargetCamera => field.Exists() ? field : field = GetComponent<Camera>();

    public Material? Material => field.Exists() ? field : field = GenerateMaterial(shader);

    public static Material? GenerateMaterial(Shader? shader) => shader.Exists() ? new Material(shader) : null;

    public void ActiveEffect(bool active) => activeEffect = active;
}
