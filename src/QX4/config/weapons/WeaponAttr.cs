/*
 * Holds one weapon's ID, type and numbers by parameter, as read from a row of the weapon table.
 */
namespace Zarn;

/// <summary>A weapon's type and attributes.</summary>
public class WeaponAttr(WeaponType wType, int id, Dictionary<ParameterType, float> attr)
{
    public int Id { get; set; } = id;

    public WeaponType WType { get; set; } = wType;

    public Dictionary<ParameterType, float> Attr { get; set; } = attr;

    /// <summary>
    /// The default applies only to an absent key; a stored 0 is returned.
    /// </summary>
    public float GetAttrValueOrDefault(ParameterType pType, int _default) => Attr.GetValueOrDefault(pType, _default);

    public override string ToString() => $"Id : {Id}, WType : {WType}, Attr :{Json.Write(Attr)} ";
}
