using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>Lists the devices on which the account is signed in, the latest login first.</summary>
public class ZarnIDPopupLoginDevice : ZarnIDBasePopup
{
    readonly List<LoginDeviceItem> loginDeviceItems = [];

    [Stored] public Transform ItemParent;
    [Stored] public LoginDeviceItem ItemPrefab;

    public void RefreshLoginDeviceItems()
    {
        loginDeviceItems.RemoveAll(static item => item.IsDelete);
        var devices = (VarnelAccountMgr.LoginDeviceInfos ?? []).OrderByDescending(static device => device.LoginTime).ToList();
        while (loginDeviceItems.Count < devices.Count) loginDeviceItems.Add(Engine.Instantiate(ItemPrefab, ItemParent));
        for (var i = 0; i < devices.Count; i++) loginDeviceItems[i].UpdateItem(devices[i]);
        for (var i = devices.Count; i < loginDeviceItems.Count; i++) loginDeviceItems[i].WorldObject.SetActive(false);
    }

    protected override void OnCreated() => RefreshLoginDeviceItems();
}
