namespace Zarn;

/// <summary>Gives a bullet the sprites of its cannon: a head, seen from behind, and two crossed streaks, seen from the side.</summary>
public class BulletDisplay : SceneBehaviour
{
    /// <summary>By cannon id: the index into both sprite arrays.</summary>
    static readonly IReadOnlyDictionary<int, int> cannonSpriteDic = new Dictionary<int, int> { [21] = 0, [22] = 1, [23] = 1, [24] = 2, [25] = 2 };

    [Stored] public SpriteRenderer? headRenderer;
    [Stored] public SpriteRenderer? bulletRenderer1;
    [Stored] public SpriteRenderer? bulletRenderer2;
    [Stored] public Sprite?[] ringsSprite = [];
    [Stored] public Sprite?[] bulletSprite = [];

    public void BindCannon(int weaponId)
    {
        var index = cannonSpriteDic.GetValueOrDefault(weaponId);
        Show(headRenderer, ringsSprite, index);
        Show(bulletRenderer1, bulletSprite, index);
        Show(bulletRenderer2, bulletSprite, index);
    }

    static void Show(SpriteRenderer? renderer, Sprite?[] sprites, int index)
    {
        if (renderer.Exists()) renderer.Sprite = sprites.Length == 0 ? null : sprites[index < sprites.Length ? index : 0];
    }
}
