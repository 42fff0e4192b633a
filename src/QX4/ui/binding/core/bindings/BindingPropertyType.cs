/*
 * Names the value types that a template can record in SingleBinding.Type.
 */
namespace UIBinding;

public enum BindingPropertyType
{
    String = 0,
    Float = 1,
    Double = 2,
    Byte = 3,
    Short = 4,
    Int = 5,
    Long = 6,
    Bool = 7,
    Color = 8,
    Vector2 = 9,
    Vector3 = 10,
}
