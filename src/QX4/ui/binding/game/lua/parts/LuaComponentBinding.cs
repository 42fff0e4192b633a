namespace UIBinding;

/// <summary>Assigns a component of its object to the member <see cref="LuaBindingBase.luaMemberName"/> of the page's script.</summary>
public class LuaComponentBinding : LuaBindingBase
{
    /// <summary>The component's type. Most values are class names.</summary>
    public enum COMPONENT_TYPE
    {
        Transform, RectTransform, WorldObject, ScrollRect, Image, RawImage, Text, CanvasGroup, Animation, ParticleSystem,
        GridLayoutGroup, Slider, InputField, EmojiInputField, VistaUnitTweener, Animator, LayoutElement, LinkImageText, AdvancedImage, UIParticleLoader,
        SpriteRenderer, TextMesh, Graphic, MeshRenderer, HorizontalLayoutGroup, UIParticleSystem, RectTransformListener, ScrollRectRef, AdvancedDropdown, Toggle,
    }

    [Stored] public COMPONENT_TYPE enum_type;

    /// <summary>The path of a descendant from which to take the component.</summary>
    [Stored] public string WorldObjectStr = "";

    public override object? Widget
    {
        get
        {
            var owner = WorldObjectStr == "" ? WorldObject : Transform.Find(WorldObjectStr).OrNull()?.WorldObject;
            return enum_type == COMPONENT_TYPE.WorldObject ? owner : owner.OrNull()?.Components.FirstOrDefault(component => IsWanted(component.GetType()));
        }
    }

    string ClassName => enum_type switch
    {
        COMPONENT_TYPE.Animation => nameof(ClipPlayer),
        COMPONENT_TYPE.TextMesh => nameof(Text),
        _ => $"{enum_type}",
    };

    bool IsWanted(Type? type) => type != null && (type.Name == ClassName || IsWanted(type.BaseType));
}
