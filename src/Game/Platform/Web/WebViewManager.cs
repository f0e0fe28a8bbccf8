using System.Numerics;

namespace Brimoth;

/// <summary>The one view of web pages. It belongs to its scene.</summary>
public sealed class WebViewManager : SceneService<WebViewManager>
{
    /// <summary>This error only says that another page was asked for meanwhile.</summary>
    private const string CancelledCode = "-999";

    private WebView? _webView;

    public delegate void LoadCompleteDelegate();

    /// <param name="isError">Nothing could be shown, or else the player has left the page.</param>
    public delegate void CloseDelegate(bool isError, string errorMsg);

    /// <summary>Takes the place of the page that is open.</summary>
    public static void Open(string url, LoadCompleteDelegate? loadCompleteDelegate, CloseDelegate? closeDelegate)
    {
        Close();
        var view = DeviceServices.Current.WebView(Instance.Node.AddChild("WebView"));
        Instance._webView = view;
        view.Finished = () => loadCompleteDelegate?.Invoke();
        view.Failed = message =>
        {
            if (!message.Contains(CancelledCode, StringComparison.Ordinal))
            {
                End(isError: true, message);
                Log.Normal($"Something wrong in webview loading: {message}");
            }
        };
        view.Left = () => End(isError: false, "");
        view.Load(url);

        void End(bool isError, string message)
        {
            if (closeDelegate is not null)
            {
                closeDelegate(isError, message);
            }
            else
            {
                view.Node.Destroy();
            }
        }
    }

    public static void Load(string url)
    {
        if (_instance.Alive() && _instance._webView.Alive())
        {
            _instance._webView.Load(url);
        }
    }

    public static void Close()
    {
        if (_instance.Alive() && _instance._webView.Alive())
        {
            _instance._webView.Node.Destroy();
        }
    }

    /// <summary>In pixels of the screen, from its top left corner.</summary>
    public static void WebViewRect(int x, int y, int width, int height)
    {
        if (_instance.Alive() && _instance._webView.Alive())
        {
            _instance._webView.Place(new Vector2(x, y), new Vector2(width, height));
        }
    }
}
