namespace Zarn;

/// <summary>A pointer that is shown and hidden together with its target.</summary>
public class HangarGuideFinger : SceneBehaviour
{
    Transform? bindTrans;
    bool isActive;

    /// <summary>Sets the target. The pointer only changes when the target is shown or hidden later.</summary>
    public void BindParentTransform(Transform? trans)
    {
        bindTrans = trans;
        if (trans.Exists()) isActive = trans.WorldObject.ActiveInScene;
    }

    /// <summary>Updates the pointer. The owner has to call it, because a hidden pointer isn't updated by itself.</summary>
    public void DoUpdate()
    {
        if (bindTrans.Exists() && bindTrans.WorldObject.ActiveInScene != isActive) WorldObject.SetActive(isActive = !isActive);
    }
}
