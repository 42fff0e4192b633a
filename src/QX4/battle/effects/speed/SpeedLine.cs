namespace Zarn;

/// <summary>A streak that passes the plane repeatedly while it is active. Its object's x axis points backwards.</summary>
public class SpeedLine : SceneBehaviour
{
    const float Radius = 45; // metres
    const float TunedFrame = 1 / 60f; // seconds

    SpriteRenderer spriteRender;
    LookRandom random;
    Vector3 localEulerAngles;
    float currentMoveTime;
    float moveTime;
    float alpha;
    float fadeOwed; // seconds

    [Stored] public Color Color = Color.White;
    [Stored] public float AlphaRadio = 0.8f;

    /// <summary>Activates the streak. When turned off, it completes its last pass.</summary>
    public bool IsActive { get; set; }

    /// <summary>Moves a start position out of the centre of the view.</summary>
    /// <param name="aside">The new x of a position that was in the centre.</param>
    public static Vector2 KeepAside(Vector2 place, float aside) =>
        MathF.Abs(place.X) < SpeedLineParams.Width && MathF.Abs(place.Y) < SpeedLineParams.Width ? place with { X = aside } : place;

    /// <summary>Sets a random colour and opacity.</summary>
    public void UpdateParam()
    {
        Color = SpeedLineParams.LineColor;
        AlphaRadio = random.Range(SpeedLineParams.AlphaRadioMin, SpeedLineParams.AlphaRadioMax);
    }

    public void SetColor(Color color) => spriteRender.Color = color;

    /// <summary>Starts a pass, far ahead of the plane.</summary>
    public void BeginMove()
    {
        var thrown = random.Direction * (Radius * SpeedLineParams.Gene);
        var aside = random.Range(SpeedLineParams.BeginPosXMin, SpeedLineParams.BeginPosXMax);
        var place = KeepAside(new Vector2(thrown.X, thrown.Y), random.Value > 0.5f ? -aside : aside);
        Transform.LocalPosition = new Vector3(place, random.Range(SpeedLineParams.BeginPosZMin, SpeedLineParams.BeginPosZMax));
        currentMoveTime = 0;
        moveTime = SpeedLineParams.MoveTime;
        alpha = 0;
        SetColor(Color.WithAlpha(0));

        // its broad side shows towards the line of flight
        var turn = place.X == 0 ? 0 : float.RadiansToDegrees(-MathF.Atan(place.Y / place.X));
        Transform.LocalEuler = localEulerAngles with { X = turn };
    }

    protected override void OnCreated()
    {
        spriteRender = GetComponent<SpriteRenderer>()!;
        localEulerAngles = Transform.LocalEuler;
        random = LookRandom.New();
    }

    protected override void OnUpdate()
    {
        currentMoveTime += Time.Delta;
        if (currentMoveTime < moveTime)
        {
            GainOpacity();
            SetColor(Color.WithAlpha(alpha));
            Transform.LocalPosition -= new Vector3(0, 0, SpeedLineParams.Speed * Time.Delta);
        }
        else if (IsActive)
        {
            BeginMove();
        }
        else
        {
            WorldObject.SetActive(false);
        }
    }

    /// <summary>Fades the lines in, in steps of equal length. With the frame time, a slow machine would show bright beams and a fast one nothing.</summary>
    void GainOpacity()
    {
        for (fadeOwed += Time.Delta; fadeOwed > TunedFrame / 2; fadeOwed -= TunedFrame)
            alpha = AlphaRadio * Math.Clamp(alpha + TunedFrame * SpeedLineParams.ColorGene, 0, 1);
    }
}
