/*
 * Chooses the number, angle and length of lines from a node's position number, and copies
 * linePrefab once for each line below this object. The first value that gets past the checks and
 * yields a line settles the drawing, because a filled lineGos stops later calls.
 */
namespace UIBinding;

/// <summary>Draws the lines from a node of the tech tree to its successors. They are drawn once.</summary>
public class TechTreeLineBinding : NumericBinding
{
    const float Slant = 30;

    [Stored] public WorldObject? linePrefab;

    readonly List<WorldObject> lineGos = [];

    public static int CalcLineCount(int techPos) => techPos switch { 2 or 7 or 13 => 2, 16 => 0, _ => 1 };

    public static Vector3 CalcLineLocalEulers(int techPos) => new(0, 0, techPos switch { 5 or 10 or 14 => -Slant, 6 or 11 or 15 => Slant, _ => 0 });

    protected override void ApplyNewValue(double val)
    {
        // A script value that is still nil would read as 0, which draws one straight line and
        // blocks the real position later.
        if (lineGos.Count > 0 || !linePrefab.Exists() || BoundProperty is ScriptProperty any && any.GetValue() == null) return;
        var count = CalcLineCount((int)val);
        if (count == 1) AddLine(CalcLineLocalEulers((int)val), 180);
        // Position 5 has already got one line at -30 degrees; position 2 gets a pair at -30 and
        // 30, and 16 gets none.
        if (count != 2) return;
        AddLine(new(0, 0, -Slant), 200);
        AddLine(new(0, 0, Slant), 200);
    }

    void AddLine(Vector3 angles, float length)
    {
        var line = new Placement(0, null, Mathx.Euler(angles), Vector3.One, new(10, length)).Copy(linePrefab, Transform)!;
        RectTransform.Of(line.Transform).AnchoredPosition3 = Vector3.Zero;
        lineGos.Add(line);
    }
}
