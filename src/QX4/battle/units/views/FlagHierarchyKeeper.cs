namespace Zarn;

/// <summary>The view of a camp's flag, which floats in the air or is attached to the plane that carries it.</summary>
public class FlagHierarchyKeeper : SceneBehaviour
{
    const float ScaleInField = 10;

    static readonly PropertyId mainTexId = "_MainTex";

    /// <summary>The renderer of the flag's cloth.</summary>
    [Stored] public Renderer? Renderer;

    /// <summary>The texture of the enemy's flag.</summary>
    [Stored] public Texture? RedTexture;

    /// <summary>The texture of the player's own flag.</summary>
    [Stored] public Texture? BlueTexture;

    /// <summary>The position of the flag's marker.</summary>
    [Stored] public Transform? FlagTop;

    public BattleFlag BattleFlag = new();
    public BattleFlagBase FlagBase = new();

    /// <summary>Updates the flag from its data. If its carrier is unknown to this client or no plane, the flag stays where it is.</summary>
    public void SetUp(BattleFlag flag, BattleFlagBase flagBase)
    {
        (BattleFlag, FlagBase) = (flag, flagBase);
        if (Renderer.Exists()) Renderer.Values.SetTexture(mainTexId, BattleContext.IsPlayerTeamate(flag.camp) ? BlueTexture : RedTexture);
        if (flag.flagStatus != BattleFlagStatus.Moving)
            Place(null, flag.position, Quaternion.Identity, ScaleInField);
        else if (BattleContext.GetUnit(flag.hashCode).OrNull()?.Keeper is PlaneHierarchyKeeper { Flag: var mount } && mount.Exists())
            Place(mount, Vector3.Zero, Mathx.Euler(0, -90, 0), 1 / (mount.Parent.OrNull()?.LocalScale.X ?? 1));
    }

    protected override void OnUpdate()
    {
        if (Transform.Parent.Exists()) BattleFlag.position = Transform.Parent.Position;
    }

    void Place(Transform? parent, Vector3 position, Quaternion rotation, float scale)
    {
        Transform.SetParent(parent);
        if (GetComponent<Collider>().OrNull() is { } trigger) trigger.Enabled = !parent.Exists(); // on a plane it would count as a part of it
        Transform.LocalPosition = position;
        Transform.LocalRotation = rotation;
        Transform.LocalScale = new Vector3(scale);
    }
}
