namespace Zarn;

/// <summary>The view of the escorted airliner: it smokes more and more as it loses hit points, and leaves a wreck.</summary>
public class NpcAirbusHierarchyKeeper : UnitHierarchyKeeper
{
    const float ExplosionScale = 2;

    /// <summary>At each of these shares of its hit points the next of its fires breaks out.</summary>
    static readonly float[] _targetPercentArr = [0.8f, 0.6f, 0.4f, 0.2f];

    readonly List<ParticleSystem?> _damageEfxList = [];
    readonly List<SoundController> _audioSources = [];

    [Stored] public WorldObject? normalModel;
    [Stored] public WorldObject? ruinedModel;

    /// <summary>Has a child for each fire, in order: a particle system with a sound.</summary>
    [Stored] public Transform? damageEfx;

    public AirbusControl? AirbusControl => field.Exists() ? field : field = GetComponent<AirbusControl>();

    /// <param name="hpPercent">From 0 to 1.</param>
    public void OnApplyDamage(float hpPercent)
    {
        for (var i = 0; i < _targetPercentArr.Length; i++)
        {
            var burns = hpPercent <= _targetPercentArr[i];
            if (i < _audioSources.Count) _audioSources[i].Mute = !burns;
            if (i >= _damageEfxList.Count || _damageEfxList[i].OrNull() is not { } fire || fire.IsPlaying == burns) continue;
            if (burns) fire.Play();
            else fire.Stop();
        }
    }

    public override void DestroyUnit()
    {
        base.DestroyUnit();
        ExplosionManager.PlayerPlaneExplosion(Transform.Position, ExplosionScale);
        if (!ruinedModel.Exists()) return;
        normalModel.OrNull()?.SetActive(false);
        ruinedModel.SetActive(true);
    }

    protected override void OnStart()
    {
        ruinedModel.OrNull()?.SetActive(false);
        if (!damageEfx.Exists()) return;
        for (var i = 0; i < damageEfx.ChildCount; i++)
        {
            _damageEfxList.Add(damageEfx.Child(i).GetComponent<ParticleSystem>());
            _damageEfxList[i].OrNull()?.Stop();
        }

        damageEfx.WorldObject.GetComponentsInChildren(_audioSources);
        foreach (var sound in _audioSources) sound.Mute = true;
    }
}
