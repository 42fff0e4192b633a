using System.Collections;

namespace Zarn;

/// <summary>Bullet holes on the HUD, each with the sound of a hit.</summary>
public class BulletHoleControl : SceneBehaviour
{
    const float Seconds = 1;

    /// <summary>The images; by default all below the object. A hole is available while its image is disabled.</summary>
    [Stored] public Image[] Holes = [];

    LookRandom random = new(1);

    public static void SetSpriteEnable(Image? image, bool enable)
    {
        if (image.Exists()) image.Enabled = enable;
    }

    public static void SetSpriteAplha(Image image, float alpha) => image.Color = image.Color.WithAlpha(alpha);

    /// <summary>Shows a bullet hole for a second. Does nothing while all are visible.</summary>
    public void ShowBulletHole()
    {
        if (WorldObject.ActiveInScene && Array.Find(Holes, hole => !hole.Enabled).OrNull() is { } free) StartRoutine(Show(free));
    }

    public void SetToInvisiable()
    {
        StopRoutines();
        foreach (var hole in Holes) SetSpriteEnable(hole, false);
    }

    protected override void OnCreated()
    {
        if (Holes.Length == 0) Holes = [.. WorldObject.GetComponentsInChildren<Image>()];
        SetToInvisiable();
    }

    protected override void OnDisabled() => SetToInvisiable();

    IEnumerator Show(Image hole)
    {
        UnitsAudioHelper.PlayUIClip("Cannon_exp");
        SetSpriteEnable(hole, true);
        hole.Transform.LocalRotation = Mathx.Euler(0, 0, random.Range(0, 360));
        hole.Transform.LocalScale = new Vector3(random.Range(0.5f, 1.5f));
        for (var age = 0f; age < Seconds; age += Time.Delta)
        {
            SetSpriteAplha(hole, age / Seconds);
            yield return null;
        }

        SetSpriteEnable(hole, false);
    }
}
