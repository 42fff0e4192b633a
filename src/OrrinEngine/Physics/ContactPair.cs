namespace OrrinEngine;

/// <summary>Two colliders that touch, the older one first. It ends silently when one of them is switched off.</summary>
readonly struct ContactPair : IComparable<ContactPair>
{
    public readonly Collider A;
    public readonly Collider B;
    readonly int stintA;
    readonly int stintB;

    public ContactPair(Collider one, Collider other)
    {
        (A, B) = one.InstanceId < other.InstanceId ? (one, other) : (other, one);
        (stintA, stintB) = (A.Stint, B.Stint);
    }

    public bool IsValid => A.Stint == stintA && B.Stint == stintB;

    public int CompareTo(ContactPair other)
    {
        var byFirst = A.InstanceId.CompareTo(other.A.InstanceId);
        return byFirst != 0 ? byFirst : B.InstanceId.CompareTo(other.B.InstanceId);
    }
}
