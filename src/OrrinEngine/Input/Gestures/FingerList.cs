using System.Collections;

namespace OrrinEngine;

/// <summary>The fingers that can make gestures, in the order in which they touched the screen.</summary>
public sealed class FingerList : IReadOnlyList<Finger>
{
    readonly List<Finger> fingers = [];

    public int Count => fingers.Count;

    public Finger this[int index] => fingers[index];

    public Vector2 AveragePosition => Average(static finger => finger.Position);

    public Vector2 AverageStartPosition => Average(static finger => finger.StartPosition);

    public float AverageDistanceFromStart => Average(static finger => new Vector2(Vector2.Distance(finger.Position, finger.StartPosition), 0)).X;

    /// <summary>True in the frame in which one of them touched the screen.</summary>
    public bool HasNewcomer => fingers.Exists(static finger => finger.Phase == TouchPhase.Began);

    public bool AllMoving => Count > 0 && fingers.TrueForAll(static finger => finger.IsMoving);

    /// <param name="tolerance">How much the directions may differ: 0 not at all, 1 by up to a right angle.</param>
    public bool MovingInSameDirection(float tolerance)
    {
        for (var i = 1; i < fingers.Count; i++)
            if (Dot(fingers[0].Move, fingers[i].Move) < 1 - tolerance)
                return false;

        return Count > 0;
    }

    /// <summary>True while the first two go towards or away from each other.</summary>
    public bool MovingInOppositeDirections(float tolerance) => Count > 1 && Dot(fingers[0].Move, fingers[1].Move) < tolerance - 1;

    public List<Finger>.Enumerator GetEnumerator() => fingers.GetEnumerator();

    IEnumerator<Finger> IEnumerable<Finger>.GetEnumerator() => fingers.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => fingers.GetEnumerator();

    internal void Add(Finger finger) => fingers.Add(finger);

    internal void Remove(int index) => fingers.RemoveAll(finger => finger.Index == index);

    internal Finger? Find(int index)
    {
        foreach (var finger in fingers)
            if (finger.Index == index)
                return finger;

        return null;
    }

    internal void Clear() => fingers.Clear();

    static float Dot(Vector2 a, Vector2 b)
    {
        var lengths = a.Length() * b.Length();
        return lengths == 0 ? 0 : Vector2.Dot(a, b) / lengths;
    }

    Vector2 Average(Func<Finger, Vector2> value)
    {
        var sum = Vector2.Zero;
        foreach (var finger in fingers) sum += value(finger);
        return Count == 0 ? sum : sum / Count;
    }
}
