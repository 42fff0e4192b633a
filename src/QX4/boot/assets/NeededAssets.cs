namespace Zarn;

/// <summary>The assets without which the game can't start. An update that lacks any of them is refused.</summary>
public static class NeededAssets
{
    static readonly string[] pages = ["LoadingPage", "ConfirmPage", "PopPageAgreement", "LoginPage", "MainPage", "FlightPage", "HUDPage"];

    public static IEnumerable<string> Keys =>
    [
        "core.QX4GameRuntime.lua",
        "ui_prefab_UIRoot",
        .. pages.Select(page => $"ui_prefab_{page}"),
        .. pages.Select(page => $"page.{page}.lua"),
        .. Enumerable.Range(1, 4).Select(level => $"scene_Level{level}"),
        .. CfgDataCheck.Keys,
    ];
}
