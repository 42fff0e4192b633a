namespace Gallery.Effects;

/// <summary>A fighter rolls out of a canyon and throws flares; seen from ahead.</summary>
public sealed class CanyonFlaresScene : EffectScene
{
    public override string Title => "Flares in the canyon";

    public override float SecondsToPicture => 2.6f;

    public override void Build()
    {
        var plane = AddPlane("Cinder", new Vector3(600, 1010, 4500), new Vector3(-2, 358, 34), vapour: 0.8f);
        plane.AddComponent<Flight>().Turn = -4;
        plane.AddComponent<FlareThrower>();
        AddChase(plane, new Vector3(-9, 1.5f, 15), new Vector3(3, 1.5f, -12));
    }

    /// <summary>Throws a pair of flares every now and then.</summary>
    sealed class FlareThrower : SceneBehaviour
    {
        protected override void OnStart() => CallRepeating(nameof(Throw), 1.2f, 0.17f);

        void Throw()
        {
            for (var side = -1; side <= 1; side += 2)
            {
                var flare = Engine.Instantiate(Assets.Load<WorldObject>("effect_Flare").Asset!, Transform.Position - Transform.Forward * 3, Quaternion.Identity);
                flare.AddComponent<Fall>().Speed = Transform.Forward * 150 + Transform.Right * (side * 30) - Transform.Up * 14;
                Engine.Destroy(flare, 4);
            }
        }
    }

    /// <summary>Flies on, slowed by the air, and sinks.</summary>
    sealed class Fall : SceneBehaviour
    {
        public Vector3 Speed { get; set; }

        protected override void OnUpdate()
        {
            Speed = Speed * MathF.Exp(-1.2f * Time.Delta) - Vector3.UnitY * (9.8f * Time.Delta);
            Transform.Position += Speed * Time.Delta;
        }
    }
}
