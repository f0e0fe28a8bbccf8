/*
 * Opens the notices in a PopupWebView and reports its opening and closing through the callbacks
 * given to Start; if no popup appears, neither is called.
 */
namespace Brimoth;

/// <summary>The game's own notices in its place.</summary>
public sealed class NoticeCommunity : ICommunityService
{
    private Action? _opened;
    private Action? _closed;

    public void Start(string loungeId, Action opened, Action closed) => (_opened, _closed) = (opened, closed);

    public void Show(NaverGameManager.OpenType type, int id)
    {
        if (PopupManager.Instance.Show<PopupWebView>(PopupManager.PopupAnimation.None) is { } page)
        {
            page.InitPopup("", () => _closed?.Invoke());
            App.Current.Post(() => _opened?.Invoke());
        }
    }

    public void End()
    {
        (_opened, _closed) = (null, null);
        // The callbacks are cleared before this, or the closing popup would move NaverGameManager
        // from destroy to closed, and its next Init would skip Start.
        PopupManager.Instance.Close<PopupWebView>(PopupManager.PopupAnimation.None);
    }
}
