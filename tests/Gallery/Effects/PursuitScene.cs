/*
 * Brings two unarmed fighters to their spots in one Shot, sets the rear of the chase smoking and
 * lays the instruments over the hunter's camera. The instruments are a fixed display that matches
 * the picture's moment only.
 */
using Gallery.Interface;

namespace Gallery.Effects;

/// <summary>Low over the fields behind a plane that burns, with the pilot's instruments.</summary>
public sealed class PursuitScene : EffectScene
{
    public override string Title => "Pursuit over the airfield";

    public override float SecondsToPicture => 3.5f;

    public override void Build()
    {
        var shot = new Shot(new Vector3(-5300, 190, -1650), Heading: 62, Pitch: 3);
        var hunter = AddArriving("Monolith", shot.At(0, -0.34f, 27), new Vector3(0, 60, 20), isArmed: false);
        var prey = AddArriving("Boulder", shot.At(0.24f, 0.16f, 260), new Vector3(-6, 88, 50), isArmed: false);
        // The smoke comes from EL if the plane has that place, otherwise from the plane itself.
        Add("effect_DamageSmoke", prey.Transform.Find("EL").OrNull() ?? prey.Transform);
        var camera = AddChase(hunter, shot).GetComponent<Camera>()!;
        var display = Look.AddCanvas(camera).Transform;
        HudScene.AddInstruments(display);
        // Repeats the prey's 0.24, 0.16 and 260 from above, scaled to half of 1920 × 1080; change
        // them together or the mark misses the plane.
        HudScene.AddTarget(display, 0.24f * 960, 0.16f * 540, 70, Look.Enemy, "Raven 2", "260 m", isLocked: true);
    }
}
