namespace Brimoth;

/// <summary>
/// Boxes with a text and one or two buttons, above every popup. They stack, belong to their scene and go with it.
/// </summary>
public sealed class MsgBox : SceneService<MsgBox>
{
    public const int BaseDepth = 80000;
    private const int DepthInterval = 10;
    private const float BackdropAlpha = 0.6f;

    /// <summary>The box of a failure that is not answered yet.</summary>
    private static Failure? _failure;

    private readonly Texture _backgroundTexture = Backdrop.Pixel("MsgBoxBackground", 255);
    private readonly Dictionary<Node, PopupMessage?> _delegateList = [];
    private readonly List<Node> _msgList = [];
    private readonly Dictionary<PopupAnimation, ClipFile> _animationList = [];

    /// <summary>Gets the box, to close it, and the pressed button; "Yes" is the one that agrees.</summary>
    public delegate void PopupMessage(Node obj, UIButton btn);

    /// <summary>The layout; also the name of its template.</summary>
    public enum MSGBOXTYPE
    {
        None,
        MsgBox_One,
        MsgBox_Two,
        MsgBox_One_Big,
        Max,
    }

    public enum PopupAnimation
    {
        None,
        Ani_PopupMiddleSize_Open,
        Max,
    }

    protected override void OnCreate() => InitMsgBox();

    private void InitMsgBox()
    {
        Node.Name = "MsgBoxRoot";
        const PopupAnimation Open = PopupAnimation.Ani_PopupMiddleSize_Open;
        if ((ResManager.GetAnimationClip("Common/Animation/", $"Popup_{Open}")
            ?? ResManager.GetAnimationClip("Common/Animation/", $"{Open}")) is { } clip)
        {
            _animationList[Open] = clip;
        }
    }

    // ---- Opening

    public Node? Show(MSGBOXTYPE popup, int languageID, PopupMessage? callBack = null) =>
        Show(popup, Texts.Get(languageID), callBack);

    /// <summary>Asks a question; "Yes" acts. Either answer closes the box.</summary>
    public static Node? Confirm(string question, Action yes, Action? no = null) =>
        Instance.Show(MSGBOXTYPE.MsgBox_Two, question, (box, button) =>
        {
            Instance.Close(box);
            if (button.Node.Name == "Yes")
            {
                yes();
            }
            else
            {
                no?.Invoke();
            }
        });

    /// <inheritdoc cref="Confirm(string, Action, Action?)"/>
    public static Node? Confirm(int questionId, Action yes, Action? no = null) => Confirm(Texts.Get(questionId), yes, no);

    /// <summary>A box with one button, which closes it.</summary>
    public static void Notice(int textId, params ReadOnlySpan<object?> arguments) =>
        Instance.Show(MSGBOXTYPE.MsgBox_One, Texts.Format(textId, arguments));

    /// <summary>With a callback the box stays until that closes it; without, any button does. Null without template.</summary>
    public Node? Show(MSGBOXTYPE popup, string msg, PopupMessage? callBack = null)
    {
        if (ResManager.GetObject("Common/", $"Prefab_{popup}") is not { } template)
        {
            Log.Error($"The box {popup} has no template and doesn't open: {msg}");
            return null;
        }

        var depth = _msgList.Count == 0 ? BaseDepth : Math.Max(BaseDepth, _msgList.Max(PopupManager.GetDepth)) + DepthInterval;
        var box = Backdrop.Add(Node, $"Popup_{popup}_Parent", _backgroundTexture, BackdropAlpha, depth).AddChild(template);
        box.Name = $"Msg_{popup}";
        box.GetOrAdd<UIPanel>().Depth = depth;
        box.Require<UILabel>("Msg").Text = msg;

        var clips = box.GetOrAdd<ClipPlayer>();
        foreach (var (animation, clip) in _animationList)
        {
            clips.Add(animation.ToString(), clip);
        }

        foreach (var button in box.AllBelow<UIButton>())
        {
            button.Click += pressed => Message(box, pressed);
        }

        SoundManager.Instance.UpdateButtonSound(box);
        _delegateList.Add(box, callBack);
        _msgList.Add(box);
        box.Add<MsgBoxBase>().OpenAnimation(PopupAnimation.Ani_PopupMiddleSize_Open);
        return box;
    }

    /// <summary>A box with bad news and one button.</summary>
    public Node? ShowProblem(string msg, PopupMessage? callBack = null) => Worried(Show(MSGBOXTYPE.MsgBox_One, msg, callBack));

    private static Node? Worried(Node? box)
    {
        box?.Path("BGRoot/Paper/Slime")?.Require<UISprite>().Image = "slime-worried";
        return box;
    }

    /// <summary>
    /// A box that must be answered: when its scene goes first, it opens again in the next one, unless that is the title
    /// scene, where everything begins again. <paramref name="prepare"/> adds to each new box what it needs.
    /// </summary>
    public Node? ShowFailure(MSGBOXTYPE popup, string msg, PopupMessage callBack, Action<Node>? prepare = null) => ShowFailure(() =>
    {
        var box = Worried(Instance.Show(popup, msg, callBack));
        if (box is not null)
        {
            prepare?.Invoke(box);
        }

        return box;
    });

    /// <summary>The same for whatever <paramref name="open"/> opens.</summary>
    public static Node? ShowFailure(Func<Node?> open)
    {
        var box = open();
        _failure = box is null ? null : new Failure(box, open);
        return box;
    }

    internal static void ReopenFailure()
    {
        if (_failure is not { Box.IsDestroyed: true } lost)
        {
            return;
        }

        _failure = null;
        if (Engine.App.Current.Scenes.Current != SceneNames.Title)
        {
            ShowFailure(lost.Open);
        }
    }

    // ---- Answering

    public void Message(Node obj, UIButton btn)
    {
        if (_delegateList.GetValueOrDefault(obj) is { } callBack)
        {
            callBack(obj, btn);
        }
        else
        {
            Close(obj);
        }
    }

    public void Close(Node? popup)
    {
        if (!popup.Alive())
        {
            return;
        }

        _delegateList.Remove(popup);
        _msgList.Remove(popup);
        if (_failure?.Box == popup)
        {
            _failure = null;
        }

        SoundManager.Instance.PlaySE(Sound.SE___UI_PopupClose);
        popup.Parent!.Destroy();
    }

    /// <summary>The back key: presses "Close" of the box opened last. False when it has none or ignores the key.</summary>
    public bool CloseTopMsg()
    {
        if (Top is not { } top || top.Get<PopupIgnoreBackButton>() is not null || top.Child("Close")?.Get<UIButton>() is not { } close)
        {
            return false;
        }

        close.ClickFirst();
        return true;
    }

    // ---- Open boxes

    public void ChangeDepth(Node popup, int depth)
    {
        popup.GetOrAdd<UIPanel>().Depth = depth;
        popup.Parent!.GetOrAdd<UIPanel>().Depth = depth + Backdrop.DepthOffset;
    }

    /// <summary>Another title.</summary>
    public void ChangeNotice(Node popup, int languageID)
    {
        if (popup.Path("BGRoot/Title/Label")?.Get<UILabel>() is { } title)
        {
            title.Text = Texts.Get(languageID);
        }
    }

    /// <summary>The box that was opened last; null without one.</summary>
    public Node? Top => _msgList.LastOrDefault();

    public bool CheckOpenPopup() => _msgList.Count > 0;

    public bool IsMsgBoxOpen() => CheckOpenPopup();

    public int CheckOpenPopupCount() => _msgList.Count;

    private sealed record Failure(Node Box, Func<Node?> Open);
}
