/*
 * Ties a web view to a popup, so that both end together. Begin keeps the callback and listens for
 * sleep mode; Open then hands the address to WebViewManager and places the view over the white
 * picture. The close button, the page itself, an error and sleep mode all close the popup through
 * PopupManager. PopupCloseCall then closes the view and runs the callback, once per popup.
 */
namespace Brimoth;

/// <summary>Frames the view of web pages.</summary>
public class PopupWebView : PopupBase
{
    private EndCall? _delegate;
    private Node? _indicator;
    private SleepMode? _sleepMode;
    /// <summary>
    /// PopupCloseCall can come on closing and again from OnDestroy; this lets only the first
    /// through.
    /// </summary>
    private bool isClose;

    public delegate void EndCall();

    public void InitPopup(string url, EndCall? endCall = null)
    {
        Begin(endCall);
        Open(url);
    }

    /// <summary>
    /// Call it once per popup: each call subscribes to sleep mode, and OnDestroy unsubscribes once.
    /// It is apart from Open so that a popup can show several pages in turn.
    /// </summary>
    protected void Begin(EndCall? endCall)
    {
        _delegate = endCall;
        _indicator = Node.Child("Indicator");
        _indicator?.SetActive(true);
        _sleepMode = SleepMode.Instance;
        _sleepMode.Changed += OnSleepChanged;
    }

    protected void Open(string url)
    {
        Log.NormalFormat("Open Webview: {0}", url);
        WebViewManager.Open(url, LoadComplete, CloseFromWebView);
        // Without this picture the view is opened but not placed.
        if (Node.Path("BG/White")?.Get<UIWidget>() is { } white)
        {
            var (x, y, width, height) = GetFrame(white.Node.Position.X, white.Node.Position.Y, white.Width, white.Height);
            WebViewManager.WebViewRect(x, y, width, height);
        }
    }

    /// <summary>The frame on the screen, from its top left corner, of a picture around the middle of the design.</summary>
    public static (int X, int Y, int Width, int Height) GetFrame(float x, float y, int width, int height)
    {
        var screenWidth = (float)Option.GetOption(Option.OptionType.Original_Screen_Width, Screen.Width);
        var screenHeight = (float)Option.GetOption(Option.OptionType.Original_Screen_Height, Screen.Height);
        var (fullWidth, fullHeight) = ((float)Define.SCREEN_WIDTH, (float)Define.SCREEN_HEIGHT);
        // The bars take space from one direction only, so the active size replaces the design's
        // height or width there.
        if (SceneDirector.GetLetterBox() is { _isLetterBox: true } box)
        {
            if (box._isVertical)
            {
                fullHeight = box.GetLetterBoxActiveSize();
            }
            else
            {
                fullWidth = box.GetLetterBoxActiveSize();
            }
        }

        // For a design of 1280 x 720 on a screen of 2560 x 1440, a centred picture of 1000 x 600
        // gives X 2 * (640 - 500) = 280, Y 2 * (360 - 300) = 120, and a size of 2000 x 1200.
        return (
            Num.ToInt(screenWidth / fullWidth * ((fullWidth / 2) - (width / 2) + MathF.Abs(x))),
            Num.ToInt(screenHeight / fullHeight * ((fullHeight / 2) - (height / 2) + MathF.Abs(y))),
            Num.ToInt(screenWidth / fullWidth * width),
            Num.ToInt(screenHeight / fullHeight * height));
    }

    public void LoadComplete() => _indicator?.SetActive(false);

    public void CloseFromWebView(bool isError, string errorMsg)
    {
        // Delayed because the call comes from the view's own callback, and closing destroys that
        // view.
        InvokeReal(Close, 0.1f);
        if (isError)
        {
            MsgBox.Instance.ShowProblem(errorMsg.Length > 0 ? $"Web Open Error\n{errorMsg}" : "Web Open Error");
        }
    }

    public new void Close() => PopupManager.Instance.Close(Node, PopupManager.PopupAnimation.None);

    public override void PopupCloseCall()
    {
        if (!isClose)
        {
            // Set before the calls below, so that a callback leading back here does nothing.
            isClose = true;
            WebViewManager.Close();
            _delegate?.Invoke();
        }
    }

    public override bool Message(UIButton btn)
    {
        if (btn.Node.Name == "Close")
        {
            Close();
            return true;
        }

        return false;
    }

    /// <summary>A page that ends with its scene was never closed.</summary>
    protected override void OnDestroy()
    {
        // Otherwise sleep mode would go on calling a destroyed popup. The field is null if Begin
        // never ran.
        _sleepMode?.Changed -= OnSleepChanged;
        PopupCloseCall();
    }

    private void OnSleepChanged(bool isAsleep)
    {
        if (isAsleep)
        {
            PopupManager.Instance.Close(Node, PopupManager.PopupAnimation.Close);
        }
    }
}
