using System.Globalization;
using UIMark;

namespace UIBinding;

/// <summary>Shows a red dot with a count or a word. It is created on first use.</summary>
public class RedPointCreatorBinding : TextBinding
{
    [Stored] public MarkType markTyp = MarkType.PointNum;
    [Stored] public MarkStatus markStatus = MarkStatus.Default;

    /// <summary>The dot's template; by default the standard one of its kind.</summary>
    [Stored] public WorldObject? Template;

    [Stored] public Alignment AnchorType = Alignment.UpperRight;
    [Stored] public Vector2 AnchorOffset = new(-32, -13);
    [Stored] public Vector3 ScaleOffset = Vector3.One;

    public WorldObject? Entity;
    public Text? Label;

    /// <summary>True if the dot is shown: for any text except the empty one and integers below 1.</summary>
    public static bool GetState(string val) => val != "" && (!long.TryParse(val, CultureInfo.InvariantCulture, out var count) || count > 0);

    public void ActiveRedPoint(bool active)
    {
        if (Entity.Exists()) Entity.SetActive(active);
        else if (active) Create();
    }

    protected override void ApplyNewValue(string nv)
    {
        if (!Template.Exists() && markTyp == MarkType.Custom) return;
        ActiveRedPoint(GetState(nv));
        if (Label.Exists()) Label.text = nv;
    }

    void Create()
    {
        if (!Template.Exists()) Template = MarkMgr.GetMarkGo(markTyp, markStatus);
        Entity = new Placement(Transform.ChildCount, null, Quaternion.Identity, ScaleOffset, default).Copy(Template, Transform);
        if (!Entity.Exists()) return;
        var dot = RectTransform.Of(Entity.Transform);
        dot.AnchorMin = dot.AnchorMax = new Vector2((int)AnchorType % 3, 2 - (int)AnchorType / 3) / 2;
        dot.AnchoredPosition = AnchorOffset;
        Label = Entity.GetComponentInChildren<Text>(includeInactive: true);
    }
}
