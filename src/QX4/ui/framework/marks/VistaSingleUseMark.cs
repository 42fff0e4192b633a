namespace UIMark;

/// <summary>A mark that needs no handler: it shows until it has been clicked once.</summary>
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
