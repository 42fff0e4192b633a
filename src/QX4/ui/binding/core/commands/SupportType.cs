/*
 * Names the argument types that ParamsActionBinding can convert from a template's text.
 */
namespace UIBinding;

public enum SupportType
{
    Int = 0,
    Float = 1,
    String = 2,
    Vector3 = 3,
    Vector2 = 4,
    Vector4 = 5,
}
