/*
 * Finds the muzzles, landing gear and control surfaces of a flyable model by the names of its
 * nodes, and adds the components they need. Existing components are reused, so binding again adds
 * no duplicates.
 */
using System.Text.RegularExpressions;

namespace Zarn;

/// <summary>The root component of models that the player can fly. It also has muzzles, landing gear and control surfaces.</summary>
public partial class PlayerPlanePrefabHierarchyKeeper : PlanePrefabHierarchyKeeper
{
    [Stored] public Rigidbody? Rigidbody;

    public override void BindReferences()
    {
        base.BindReferences();
        (CannonGun, CannonGun2) = (Child("CannonGun"), Child("CannonGun2"));
        if (!CannonGun.Exists()) Complain("机炮发射点有问题");
        Rigidbody = WorldObject.GetOrAddComponent<Rigidbody>();

        var wheels = Transform.Find(LandingGear());
        // Exactly one node may match; with none or several, Wheel is null and the model is
        // reported.
        Wheel = wheels is [var only] ? only : null;
        if (!Wheel.Exists()) Complain("轮子有问题");

        foreach (var part in WorldObject.GetComponentsInChildren<MeshRenderer>(includeInactive: true))
            if (part.WorldObject.ActiveSelf && Rudder().IsMatch(part.Name))
                part.WorldObject.GetOrAddComponent<RudderAnimation>();
    }

    [GeneratedRegex(@"\w*LZ$", RegexOptions.IgnoreCase)]
    private static partial Regex LandingGear();

    /// <summary>
    /// Case matters here. "A_WingFlapL" and "A_TailV" match, but "A_WingFlap" doesn't, because wing
    /// parts must end in L or R.
    /// </summary>
    [GeneratedRegex(@"\w_(Spoiler|Wing.*[LR]$|TailH[LR]|TailV)")]
    private static partial Regex Rudder();
}
