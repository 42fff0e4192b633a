namespace UIMark;

/// <summary>A mark without a handler. It is shown until it is clicked.</summary>
public class VistaSingleUseMark : VistaMark
{
    public override void Refresh() => ActiveTip(MarkMgr.Storage.NeedSingleClick(MainKey, SubKey));

    public override void Record()
    {
        if (!IsActive) return;
        MarkMgr.Storage.SingleUseClick(MainKey, [SubKey]);
        Active(false);
    }
}
