namespace Zarn;

/// <summary>A streak that flies past the plane, again and again while it is wanted. Its object's x axis leads backwards.</summary>
public class SpeedLine : SceneBehaviour
{
    SpriteRenderer spriteRender;
    LookRandom random;
    Vector3 localEulerAngles;
    Color Color = Color.White;
    float AlphaRadio = 0.8f;
    float currentMoveTime;
    float alpha;

    /// <summary>Off: it flies to its end, then goes.</summary>
    public bool IsActive { get; set; }

    /// <summary>Where a line begins that was thrown there: never in the middle of the view.</summary>
    /// <param name="turnsLeft">The side for one that was.</param>
    public static Vector2 KeepAside(Vector2 place, bool turnsLeft) =>
        MathF.Abs(place.X) < SpeedLineParams.Width && MathF.Abs(place.Y) < SpeedLineParams.Width
            ? place with { X = turnsLeft ? -SpeedLineParams.Width : SpeedLineParams.Width }
            : place;

    /// <summary>Takes a colour and an opacity of its own.</summary>
    public void UpdateParam()
    {
        Color = SpeedLineParams.LineColor;
        AlphaRadio = random.Range(SpeedLineParams.AlphaRadioMin, SpeedLineParams.AlphaRadioMax);
    }

    public void SetColor(Color color) => spriteRender.Color = color;

    /// <summary>Starts far ahead.</summary>
    public void BeginMove()
    {
        var thrown = random.Direction * SpeedLineParams.Radius;
        var place = KeepAside(new Vector2(thrown.X, thrown.Y), random.Value > 0.5f);
        Transform.LocalPosition = new Vector3(place, random.Range(SpeedLineParams.BeginPosZMin, SpeedLineParams.BeginPosZMax));
        (currentMoveTime, alpha) = (0, 0);
        SetColor(Color.WithAlpha(0));

        // its broad side shows towards the line of flight
        var turn = place.X == 0 ? 0 : float.RadiansToDegrees(-MathF.Atan(place.Y / place.X));
        Transform.LocalEuler = localEulerAngles with { X = turn };
    }

    protected override void OnCreated()
    {
        spriteRender = GetComponent<SpriteRenderer>()!;
        localEulerAngles = Transform.LocalEuler;
        random = new LookRandom(InstanceId);
    }

    protected override void OnUpdate()
    {
        currentMoveTime += Time.Delta;
        if (currentMoveTime < SpeedLineParams.MoveTime)
        {
            alpha = Math.Clamp(alpha + Time.Delta * SpeedLineParams.ColorGene, 0, 1);
            SetColor(Color.WithAlpha(AlphaRadio * alpha));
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
}
