namespace OrrinEngine;

/// <summary>Leaves a ribbon behind its object that widens and fades, such as vapour at wing tips or the core of a missile's smoke.</summary>
[ExecutionOrder(StepOrder.Camera + 50)] // after whatever carries it has moved
public sealed class TrailRenderer : SoftRenderer
{
    /// <summary>Pieces grow with their distance from the head by this share of it, which saves most of them.</summary>
    const float Coarseness = 0.035f;

    const int CoarsestLevel = 3;
    const float LongestReserve = 30; // seconds

    /// <summary>A trail gains at most one point a frame. Room is reserved for this frame rate; beyond it the list grows once.</summary>
    const int UsualFrameRate = 60;

    readonly Ring<Mark> marks = new(1); // from the oldest to the newest
    Vector3 tip;
    bool isGrowing;
    int lastNumber;
    float clock;
    Bounds box = Bounds.Empty;

    /// <summary>Seconds until a segment has faded.</summary>
    [Stored] public float Lifetime { get; set; } = 3.5f;

    /// <summary>Distance between the trail's points, in metres.</summary>
    [Stored] public float Spacing { get; set; } = 3;

    [Stored] public float StartWidth { get; set; } = 0.2f;

    [Stored] public float EndWidth { get; set; } = 6;

    [Stored] public Color Color { get; set; } = new(1, 1, 1.02f, 0.5f);

    /// <summary>Seconds until a new segment reaches its full opacity. With 0, the trail starts right at the object at any speed.</summary>
    [Stored] public float FadeIn { get; set; } = 0.06f;

    /// <summary>Heat of the newest segment, which makes it glow: see <see cref="SpriteLook"/>.</summary>
    [Stored] public float Heat { get; set; }

    /// <summary>Share of the colour that is added to the background instead of covering it.</summary>
    [Stored] public float Light { get; set; }

    /// <summary>Distance in metres within one frame from which a move counts as a jump: a new trail begins there.</summary>
    [Stored] public float Jump { get; set; } = float.PositiveInfinity;

    /// <summary>Whether the trail grows. When off, the existing part fades.</summary>
    [Stored] public bool Emits { get; set; } = true;

    /// <summary>Opacity of the segments that are added from now on, from 0 to 1.</summary>
    public float Density { get; set; } = 1;

    public override Bounds Bounds => box;

    protected internal override Bounds LocalBounds => box;

    /// <summary>Removes the trail, for example after a jump or before the object is reused.</summary>
    public void Clear()
    {
        marks.Clear();
        isGrowing = false;
        box = Bounds.Empty;
    }

    protected internal override void OnEnabled()
    {
        Clear();
        marks.Reserve((int)(MathF.Min(Lifetime, LongestReserve) * UsualFrameRate) + 2);
    }

    protected internal override void OnLateUpdate()
    {
        clock += Time.Delta;
        while (marks.Count > 0 && clock - marks[0].Time > Lifetime) marks.RemoveFirst();
        if (Emits)
            Grow(Transform.Position);
        else
            isGrowing = false;

        FitBox();
    }

    protected override void AddTo(SpriteBatch batch)
    {
        if (marks.Count == 0) return;
        var newest = marks[marks.Count - 1];
        var newer = isGrowing ? new Mark(tip, Mathx.Normalize(tip - newest.Position), clock, 0, Density, Starts: false) : newest;
        var length = 0f;
        for (var i = marks.Count - 1; i >= 0; i--)
        {
            ref readonly var older = ref marks[i];
            length += i == marks.Count - 1 ? 0 : Vector3.Distance(older.Position, marks[i + 1].Position);
            if (!older.Starts && older.Number % StepAt(length) != 0) continue; // the same ones in each frame, so that nothing trembles
            if (!newer.Starts) AddPiece(batch, newer, older);
            newer = older;
        }
    }

    void Grow(Vector3 position)
    {
        if (!isGrowing || marks.Count == 0 || Vector3.Distance(position, tip) > Jump)
            marks.Add(new Mark(position, Transform.Forward, clock, ++lastNumber, Density, Starts: true));
        else if (Vector3.Distance(position, marks[marks.Count - 1].Position) >= Spacing)
            AddMark(position);

        (tip, isGrowing) = (position, true);
    }

    void AddMark(Vector3 position)
    {
        ref var last = ref marks[marks.Count - 1];
        var before = last.Starts ? last.Position : marks[Math.Max(marks.Count - 2, 0)].Position;
        last = last with { Along = Mathx.Normalize(position - before) };
        marks.Add(new Mark(position, Mathx.Normalize(position - last.Position), clock, ++lastNumber, Density, Starts: false));
    }

    void AddPiece(SpriteBatch batch, in Mark newer, in Mark older)
    {
        var look = new SpriteLook(SoftSprites.Glow, Color, Heat * MathF.Exp(-8 * (clock - older.Time)), Light);
        batch.AddRibbon(PointAt(newer), PointAt(older), look);
    }

    RibbonPoint PointAt(in Mark mark)
    {
        var age = clock - mark.Time;
        var left = Math.Clamp(1 - age / Lifetime, 0, 1);
        var width = EndWidth + (StartWidth - EndWidth) * left;
        var opacity = (age < FadeIn ? age / FadeIn : 1) * left * MathF.Sqrt(left) * mark.Density;
        return new RibbonPoint(mark.Position, mark.Along, width / 2, Color.White.WithAlpha(opacity));
    }

    int StepAt(float length) => 1 << Math.Min(CoarsestLevel, (int)MathF.Log2(1 + Coarseness * length / Spacing));

    void FitBox()
    {
        box = Bounds.Empty;
        for (var i = 0; i < marks.Count; i++) box.Add(marks[i].Position);
        if (isGrowing) box.Add(tip);
        if (marks.Count > 0) box = box.Grown(MathF.Max(StartWidth, EndWidth));
    }

    /// <param name="Along">The trail's direction at this point.</param>
    /// <param name="Starts">The point begins a new trail: it is not joined to older points.</param>
    readonly record struct Mark(Vector3 Position, Vector3 Along, float Time, int Number, float Density, bool Starts);
}
