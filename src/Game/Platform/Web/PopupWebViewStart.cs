/*
 * Adds tabs to the web popup: InitPopup calls Begin once, and each ChangeTab opens its page
 * through the base class, where WebViewManager replaces the one before.
 */
namespace Brimoth;

/// <summary>Four web pages, a tab for each.</summary>
public sealed class PopupWebViewStart : PopupWebView
{
    /// <summary>
    /// In the order of Tab, whose values are the indexes. Max lies past the end, so Link gives an
    /// empty address for it.
    /// </summary>
    private static readonly string[] _pages = ["LINK_EVENT", "LINK_NOTICE", "LINK_GAME8", "LINK_HELP"];

    private Node? _buttonRoot;

    public enum Tab
    {
        Event = 0,
        News = 1,
        Game8 = 2,
        Guide = 3,
        Max = 4,
    }

    public void InitPopup(Tab tab, EndCall? endCall = null)
    {
        Begin(endCall);
        _buttonRoot = Node.Require("Buttons/Grid");
        if (Link(Tab.Game8).Length == 0)
        {
            _buttonRoot.SetActive(nameof(Tab.Game8), false);
        }

        _buttonRoot.Require<UIGrid>().Reposition();
        ChangeTab(tab);
    }

    public void ChangeTab(Tab tab)
    {
        foreach (var button in _buttonRoot?.Children ?? [])
        {
            button.SetOn("", button.Name == tab.ToString());
        }

        // Without an address the tab is still marked, but the page before stays.
        if (Link(tab) is { Length: > 0 } url)
        {
            LoadURL(url);
        }
    }

    public void LoadURL(string url) => Open(url);

    public override bool Message(UIButton btn)
    {
        // The parent of an Off button must be named like a Tab; other buttons go to the base
        // class, which handles Close.
        if (btn.Node.Name == "Off" && Enum.TryParse<Tab>(btn.Node.Parent?.Name, out var tab))
        {
            ChangeTab(tab);
            return true;
        }

        return base.Message(btn);
    }

    private static string Link(Tab tab) => (int)tab < _pages.Length ? TableManager.GameConfig(_pages[(int)tab]) : "";
}
