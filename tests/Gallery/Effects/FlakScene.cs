/*
 * Lowers the quality for as long as the scene lasts and lets shells burst ahead of a fighter that
 * the camera follows. Fire is a routine run by the Chase component; it moves a single effect from
 * burst to burst and has it emit there.
 */
using System.Collections;

namespace Gallery.Effects;

/// <summary>Shells that burst around a fighter, at the lowest quality: there their smoke has to look soft, too.</summary>
public sealed class FlakScene : EffectScene
{
    const int Puffs = 7;

    public override string Title => "Flak at the quality \"Fastest\"";

    public override float SecondsToPicture => 3;

    public override void Build()
    {
        new WorldObject("Lowest quality").AddComponent<LowestQuality>();
        var shot = new Shot(new Vector3(-4200, 420, -4600), Heading: 60, Pitch: 2);
        var plane = AddArriving("Cinder", shot.At(0, -0.3f, 26), new Vector3(0, 60, 12), vapour: 0.2f);
        AddChase(plane, shot).StartRoutine(Fire(plane.Transform));
    }

    static IEnumerator Fire(Transform target)
    {
        var bursts = Add("effect_Flak");
        var (smoke, flash) = (bursts.GetComponent<ParticleSystem>()!, bursts.Transform.Find("Flash")!.GetComponent<ParticleSystem>()!);
        for (var shell = 0; ; shell++)
        {
            // Shells burst 45, 70 or 95 m off the plane's axis, each 77° further round it than the
            // last, which spreads them without chance.
            var aside = Vector3.Transform(Vector3.UnitY * (45 + shell % 3 * 25), Mathx.Euler(0, 0, shell * 77));
            // Taken in the target's own space, so the bursts lie 260 to 440 m ahead wherever it
            // flies; the effect must be moved before it emits.
            bursts.Transform.Position = target.TransformPoint(aside + Vector3.UnitZ * (260 + shell % 4 * 60));
            smoke.Emit(Puffs);
            flash.Emit(1);
            yield return new WaitSeconds(0.25f);
        }
    }

    /// <summary>Gives the next scene the quality back that this one found.</summary>
    sealed class LowestQuality : SceneBehaviour
    {
        int before;

        /// <summary>
        /// The right side is read in full before either value is stored, so the old level is kept
        /// before 0 replaces it.
        /// </summary>
        protected override void OnEnabled() => (before, Quality.Level) = (Quality.Level, 0);

        protected override void OnDisabled() => Quality.Level = before;
    }
}
