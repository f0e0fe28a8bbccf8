/*
 * Lists the popups around the game itself: policy, maintenance, name, login, server, web pages and
 * the advertising break. Most open directly; the web view and the break are started by their own
 * entry points and then left to settle.
 */
namespace Brimoth.Harness;

public sealed class PlatformSamples : IScreenSamples
{
    /// <summary>
    /// A text with a place for the end time, which Texts.Format fills in.
    /// </summary>
    private const int MaintenanceText = 100024;

    public IEnumerable<Sample> All =>
    [
        Sample.Open<PopupPolicy>("", popup => popup.InitPopup(1)),
        Sample.Open<PopupMaintenance>("", popup => popup.InitPopup(Texts.Format(MaintenanceText, "2026-12-26 18:00 (UTC+9)"), "")),
        Sample.Open<PopupNameInput>("", popup => popup.InitPopup(isClose: true)),
        Sample.Open<PopupPlatformLogin>("", popup => popup.InitPopup()),
        Sample.Open<PopupServerSelect>("", popup => popup.InitPopup()),
        Sample.Open<PopupWebViewStart>("", popup => popup.InitPopup(PopupWebViewStart.Tab.News)) with { Then = game => game.Wait(1) },
        Sample.Reach<PopupWebView>("", _ => BRNotice.Show()) with { Then = game => game.Settle() },
        new("AdBreak", _ => AdBreak.Open()) { Then = game => game.Settle() },
        new("AdBreak-Over", _ => AdBreak.Open()) { Then = game => game.Wait(AdBreak.Seconds + 1) },
    ];
}
