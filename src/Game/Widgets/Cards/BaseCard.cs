namespace Brimoth;

/// <summary>
/// Shows one thing of the player, or an empty slot. Its template has the children "On" and "Off" and, below "On", a
/// child for each part and mark of the look. The card reads everything again whenever it is set.
/// </summary>
public abstract class BaseCard : Card
{
    protected BaseObject? _data;
    protected Node? _off;
    protected Node? _on;
    protected UIButton? _btn;

    /// <summary>Hands drags to the list around; scrolling is no long press.</summary>
    protected UIDragScrollView? _dragScrollView;

    private Action<BaseCard>? _longTouchCardCallback;
    private bool _isLongTouch;

    [NotCopied]
    private Routine? _press;

    protected override bool CanBeHeld => _isLongTouch || Node.Get<DragAndDropCard>() is not null;

    /// <summary>Null, or an id of 0, is an empty slot.</summary>
    public virtual void SetCard(BaseObject? data)
    {
        _data = data;
        _btn = Node.Get<UIButton>();
        _dragScrollView = Node.Get<UIDragScrollView>();
        _off = Node.Child("Off");
        _on = Node.Child("On");
        InitData();
        UpdateInfo();
    }

    /// <summary>Finds the rows of the data.</summary>
    public virtual void InitData() { }

    /// <summary>Draws the card.</summary>
    public virtual void UpdateInfo() { }

    /// <summary>The tap.</summary>
    public virtual void Touch() { }

    /// <summary>True when a callback has handled it.</summary>
    public virtual bool LongTouch()
    {
        _longTouchCardCallback?.Invoke(this);
        return _longTouchCardCallback is not null;
    }

    public virtual void Choice(bool isShow) => Mark("Choice", isShow);

    public bool GetState() => _data is { _designId: not 0 };

    public BaseObject? GetData() => _data;

    /// <summary>Effects are drawn above this.</summary>
    public UISprite? GetRenderTarget() => GetState() ? _on?.Child("Image")?.Get<UISprite>() : _off?.Get<UISprite>();

    public void BaseTouch(UIButton button) => Touch();

    public void InitBaseTouch() => SceneDirector.BuildButtonMessage(Node, BaseTouch);

    /// <summary>A figure over the card is drawn above this.</summary>
    public UISprite? GetSpineTarget() => _on?.Child("Background")?.Get<UISprite>();

    /// <summary>Without a callback a long press does what the card's class does with it.</summary>
    public void SetLongTouch(Action<BaseCard>? callback)
    {
        _longTouchCardCallback = callback;
        _isLongTouch = true;
    }

    /// <summary>Shows one of the two looks; true for the filled one.</summary>
    protected bool ShowState()
    {
        _off?.SetActive(!GetState());
        _on?.SetActive(GetState());
        return GetState();
    }

    /// <summary>Shows or hides a mark; an empty card has none.</summary>
    protected void Mark(string name, bool isShow)
    {
        if (GetState())
        {
            _on?.Child(name)?.SetActive(isShow);
        }
    }

    /// <summary>Shows a mark with a text in it.</summary>
    protected void Mark(string name, string text)
    {
        if (_on?.Child(name) is { } mark)
        {
            mark.SetActive(true);
            (mark.Get<UILabel>() ?? mark.Child("Label")?.Get<UILabel>())?.Text = text;
        }
    }

    /// <summary>Gives a part its picture, and hides it when there is none.</summary>
    protected static void SetSprite(Node? part, SpriteData data, string icon = "")
    {
        part?.SetActive(data.IsActive);
        if (data.IsActive)
        {
            ResManager.SetAtlas((icon.Length > 0 ? part?.Child(icon) : part)?.Get<UISprite>(), data);
        }
    }

    protected override void OnPress(bool pressed)
    {
        _press?.Stop();
        if (pressed && _isLongTouch && _btn.Alive())
        {
            _press = StartRoutine(LongPress.Watch(_btn, _dragScrollView, LongPress.Seconds, () => Invoke(() => LongTouch(), 0)));
        }
    }
}
