namespace Zarn;

/// <summary>A pointer that appears and disappears with the object that it points at.</summary>
public class HangarGuideFinger : SceneBehaviour
{
    Transform? bindTrans;
    bool isActive;

    /// <summary>Leaves the pointer as it is: it follows only later changes.</summary>
    public void BindParentTransform(Transform? trans)
    {
        bindTrans = trans;
        if (trans.Exists()) isActive = trans.WorldObject.ActiveInScene;
    }

    /// <summary>Its owner calls this, since a hidden pointer gets no updates of its own.</summary>
    public void DoUpdate()
    {
        if (bindTrans.Exists() && bindTrans.WorldObject.ActiveInScene != isActive) WorldObject.SetActive(isActive = !isActive);
    }
}
