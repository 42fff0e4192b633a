/*
 * Starts after 1.2 s and then throws a pair of flares every 0.17 s; each flare gets a Fall, which
 * moves it on its own from then on.
 */
namespace Gallery.Effects;

/// <summary>Throws a pair of flares every now and then.</summary>
public sealed class FlareThrower : SceneBehaviour
{
    protected override void OnStart() => CallRepeating(nameof(Throw), 1.2f, 0.17f);

    void Throw()
    {
        // Runs for -1 and 1, the left and the right flare.
        for (var side = -1; side <= 1; side += 2)
        {
            var flare = Engine.Instantiate(Assets.Load<WorldObject>("effect_Flare").Asset!, Transform.Position - Transform.Forward * 3, Quaternion.Identity);
            flare.AddComponent<Fall>().Speed = Transform.Forward * 150 + Transform.Right * (side * 30) - Transform.Up * 14;
            // With a pair every 0.17 s, this keeps the number alive at about 47.
            Engine.Destroy(flare, 4);
        }
    }

    /// <summary>Flies on, slowed by the air, and sinks.</summary>
    sealed class Fall : SceneBehaviour
    {
        public Vector3 Speed { get; set; }

        protected override void OnUpdate()
        {
            // The exponential makes the slowing independent of the frame rate: about 30% of the
            // speed is left after a second.
            Speed = Speed * MathF.Exp(-1.2f * Time.Delta) - Vector3.UnitY * (9.8f * Time.Delta);
            Transform.Position += Speed * Time.Delta;
        }
    }
}
