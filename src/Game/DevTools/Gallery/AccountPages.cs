/*
 * Puts account, notice and ad-break screens in the gallery with sample values. Build adds nothing
 * to root on these pages: the screens come from PopupManager, BRNotice or AdBreak, which work
 * outside the page node, and GalleryScene.Turn reloads the scene so that none stays over the next
 * page. Where PopupManager returns null, InitPopup is skipped and the page stays empty.
 */
namespace Brimoth;

public sealed class PolicyPage : GalleryPage
{
    public override void Build(Node root) =>
        PopupManager.Instance.Show<PopupPolicy>(PopupManager.PopupAnimation.Open)?.InitPopup(1);
}

public sealed class MaintenancePage : GalleryPage
{
    public override void Build(Node root) => PopupManager.Instance.Show<PopupMaintenance>(PopupManager.PopupAnimation.Open)
        ?.InitPopup(string.Format(TableManager.CommonString(100024), "2026-12-26 18:00 (UTC+9)"), "");
}

public sealed class NameInputPage : GalleryPage
{
    public override void Build(Node root)
    {
        // Written to the global user before the popup opens, so the sample name outlives this
        // page.
        Global.Instance._User._name = "Maribel";
        PopupManager.Instance.Show<PopupNameInput>(PopupManager.PopupAnimation.Open)?.InitPopup(isClose: true);
    }
}

public sealed class PlatformLoginPage : GalleryPage
{
    public override void Build(Node root) =>
        PopupManager.Instance.Show<PopupPlatformLogin>(PopupManager.PopupAnimation.Open)?.InitPopup();
}

public sealed class ServerSelectPage : GalleryPage
{
    public override void Build(Node root) =>
        PopupManager.Instance.Show<PopupServerSelect>(PopupManager.PopupAnimation.Open)?.InitPopup();
}

public sealed class NoticesPage : GalleryPage
{
    public override void Build(Node root) => BRNotice.Show();
}

public sealed class AdBreakPage : GalleryPage
{
    public override void Build(Node root) => AdBreak.Open();
}

/// <summary>The break is over.</summary>
public sealed class AdBreakEndPage : GalleryPage
{
    /// <summary>
    /// AdBreakPage opens the same break but keeps the default 0.5 seconds; here the picture waits
    /// for the full length and 0.2 seconds more.
    /// </summary>
    public override float Seconds => AdBreak.Seconds + 0.2f;

    public override void Build(Node root) => AdBreak.Open();
}

public sealed class NoticeTabsPage : GalleryPage
{
    public override void Build(Node root) =>
        PopupManager.Instance.Show<PopupWebViewStart>(PopupManager.PopupAnimation.None)?.InitPopup(PopupWebViewStart.Tab.News);
}
