using System.Diagnostics.CodeAnalysis;

namespace Brimoth;

/// <summary>Opens screens by their class and stacks them. It belongs to its scene and goes with it, and so do they.</summary>
public sealed class PopupManager : SceneService<PopupManager>
{
    public const int BaseDepth = 5000;
    public const int DepthInterval = 50;

    private const string LockTag = "PopupLock";
    private const float CloseAllDelay = 0.2f;
    private static readonly string[] _path = ["Popup/", "Common/"];
    private static readonly string[] _ignoreClose = ["GuideTutorial", "Chatting"];

    /// <summary>Popups without template, each reported once.</summary>
    private static readonly HashSet<string> _missing = [];

    private readonly Texture _backgroundTexture = Backdrop.Pixel("PopupBackground", 184);
    private readonly OrderedDictionary<string, PopupBase> _scriptList = [];
    private readonly Dictionary<string, ClipFile> _animationList = [];
    private readonly Dictionary<string, int> _forceDepth = new()
    {
        ["Lock"] = 300000,
        ["Wait"] = 300000,
        ["StageRepeat"] = 7000,
        ["GamePause"] = 7050,
        ["GuideTutorial"] = 50000,
        ["ShopProductPopup"] = 7000,

        // It belongs to the field, and must not cover a screen that the player is using.
        ["DeathNotice"] = BaseDepth - DepthInterval,
    };

    private float _allCloseTime;

    public enum PopupAnimation
    {
        None,
        Open,
        Close,
        Max,
    }

    protected override void OnCreate()
    {
        Node.Name = "PopupRoot";
        foreach (var animation in (PopupAnimation[])[PopupAnimation.Open, PopupAnimation.Close])
        {
            if (ResManager.GetAnimationClip("Common/Animation/", $"Popup_{animation}") is { } clip)
            {
                _animationList[animation.ToString()] = clip;
            }
        }
    }

    // ---- Opening

    /// <summary>Opens with the usual motion; the caller goes on with the popup's InitPopup.</summary>
    public static T Open<T>() where T : PopupBase =>
        Instance.Show<T>(PopupAnimation.Open) ?? throw new KeyNotFoundException($"{typeof(T).Name} has no template.");

    /// <summary>Null when the popup has no template.</summary>
    public T? Show<T>(PopupAnimation openAnimation) where T : PopupBase => (T?)Show(typeof(T), openAnimation);

    /// <inheritdoc cref="Show{T}"/>
    public PopupBase? Show(Type type, PopupAnimation openAnimation)
    {
        var name = GetPopupName(type);
        LogUnlessLock("UI - PopupShow - {0}", name);

        if (GetPopupPrefab(name) is not { } template)
        {
            return null;
        }

        var parent = template.Get<IsUnLockPopup>() is null ? $"Popup_{name}_Parent" : null;
        var popup = Build(name, template, type, parent, GetNextPopupDepth(name), alpha: 1);
        if (popup.Node.Get<IsBackgroundAlphaPopup>() is not null && GetBackdrop(popup.Node) is { } backdrop)
        {
            backdrop.Alpha = 0;
        }

        var effect = popup.Node.Get<IsEffectPopup>();
        if (effect is { _open.Length: > 0 })
        {
            popup.OpenAnimation(effect._open);
        }
        else if (effect is null && openAnimation != PopupAnimation.None)
        {
            popup.OpenAnimation(openAnimation);
        }
        else
        {
            popup.SendPopupOpenCall();
        }

        return popup;
    }

    /// <summary>The node's button opens that popup: what it shows is read from the press on, not only after the release.</summary>
    public static void ReadOnPress(Node node, string popupName) => node.GetBelow<UIButton>()?.Press = (_, isDown) =>
    {
        if (isDown)
        {
            UIPicture.ReadAhead(Instance.GetPopupPrefab(popupName));
        }
    };

    /// <summary>Opens the guide of a help button.</summary>
    public PopupGuide? Show(AttachGuide attach)
    {
        var name = attach._prefab.Length > 0 ? attach._prefab : "Prefab_Popup_Guide";
        var folder = attach._prefab.Length > 0 ? attach._path : "Popup/";
        if (ResManager.GetObject(folder, name) is not { } template)
        {
            ReportMissing(folder + name);
            return null;
        }

        var guide = (PopupGuide)Build(name, template, typeof(PopupGuide), "Guide_Parent", GetNextPopupDepth(name), alpha: 1 / 255f);
        guide.SendPopupOpenCall();
        guide.InitPopup(attach);
        return guide;
    }

    /// <summary>Creates the popup, in front of a backdrop if that has a name, and registers it in place of one of the same name.</summary>
    private PopupBase Build(string name, Node template, Type type, string? backdrop, int depth, float alpha)
    {
        UIPicture.ReadAhead(template);
        var parent = backdrop is null ? Node : Backdrop.Add(Node, backdrop, _backgroundTexture, alpha, depth);
        var node = parent.AddChild(template);
        node.Name = name;
        node.Tag = backdrop is null ? "" : LockTag;

        var popup = (PopupBase)node.Add(type);
        SetPanelDepths(node, depth);
        AddAnimations(node);
        SceneDirector.BuildButtonMessage(node, popup.Message);
        ResManager.UpdateSoundVolume(node);

        if (_scriptList.TryGetValue(name, out var old))
        {
            Close(old.Node, PopupAnimation.None);
        }

        _scriptList[name] = popup;
        ShowTopHead();
        ResManager.CancelUnloadUnusedAssets();
        return popup;
    }

    /// <summary>The depths of the inner panels are relative to their popup.</summary>
    private static void SetPanelDepths(Node popup, int depth)
    {
        var own = popup.GetOrAdd<UIPanel>();
        foreach (var panel in popup.AllBelow<UIPanel>())
        {
            panel.Depth = panel == own ? depth : panel.Depth + depth;
        }
    }

    private void AddAnimations(Node popup)
    {
        var clips = popup.GetOrAdd<ClipPlayer>();
        foreach (var (name, clip) in _animationList)
        {
            clips.Add(name, clip);
        }
    }

    // ---- Closing

    public void Close<T>(PopupAnimation closeAnimation) where T : PopupBase => Close(GetPopup<T>(), closeAnimation);

    public void Close(Node? popup, PopupAnimation closeAnimation)
    {
        if (!popup.Alive())
        {
            return;
        }

        var effect = popup.Get<IsEffectPopup>();
        Close(popup, closeAnimation == PopupAnimation.None ? "" : effect?._close ?? closeAnimation.ToString(), effect is null);
    }

    /// <summary>Closes with a motion of that name, which the popup must have.</summary>
    public void Close(Node popup, string closeAni) => Close(popup, closeAni, popup.Get<IsEffectPopup>() is null);

    private void Close(Node popup, string clip, bool hasSound)
    {
        var name = GetPopupName(popup);
        LogUnlessLock("UI - PopupClose - {0}", name);

        foreach (var content in popup.AllBelow<IPopupContent>())
        {
            content.PopupClosing(clip.Length > 0);
        }

        popup.Get<PopupBase>()?.StopOpening();

        // From here on a popup of the same name can open again.
        _scriptList.Remove(name);
        ShowTopHead();
        if (hasSound)
        {
            SoundManager.Instance.PlaySE(Sound.SE___UI_PopupClose);
        }

        if (clip.Length == 0)
        {
            CloseAnimationEnd(popup);
            return;
        }

        PlayCloseAnimation(popup, clip);
    }

    private void PlayCloseAnimation(Node popup, string clip)
    {
        // A second press on a fading button must not buy a second time.
        foreach (var area in popup.AllBelow<Collider>())
        {
            area.Enabled = false;
        }

        // Particles would not fade with the rest.
        foreach (var effect in popup.AllBelow<Particles>())
        {
            effect.Destroy();
        }

        GetBackdrop(popup)?.Node.Destroy();
        AnimationSequence.Add(popup).PlaySequence(clip, CloseAnimationEnd);
    }

    /// <summary>The closing motion is over.</summary>
    public void CloseAnimationEnd(Node obj)
    {
        var popup = obj.Get<PopupBase>();
        popup?.SendPopupCloseCall();
        if (popup is not (PopupLock or PopupWait))
        {
            Invoke(UnloadUnusedAssets, 1);
        }

        (obj.Tag == LockTag ? obj.Parent! : obj).Destroy();
    }

    /// <summary>Leaves the tutorial and the chat open.</summary>
    /// <param name="above">Only what lies on that popup is closed.</param>
    public void CloseAllPopup(Node? above = null)
    {
        foreach (var (name, popup) in _scriptList.ToArray())
        {
            if (!_ignoreClose.Contains(name) && (above is null || GetDepth(popup.Node) > GetDepth(above)))
            {
                Close(popup.Node, PopupAnimation.Close);
            }
        }
    }

    public void SetCloseAllPopup() => _allCloseTime = CloseAllDelay;

    protected override void OnUpdate()
    {
        if (_allCloseTime > 0 && (_allCloseTime -= Time.Delta) <= 0)
        {
            _allCloseTime = 0;
            CloseAllPopup();
        }
    }

    /// <summary>The back key: presses "Back" or else "Close" of the top popup. False when it has neither and waits for nothing.</summary>
    public bool CloseTopPopup()
    {
        // A gain is told over the screen that the player means, and a pointer that waits can't be seen.
        var top = GetTopPopup(static popup => popup is not (PopupBattleStatNotice or PopupGuideTutorial { IsWaiting: true })) ?? GetTopPopup();
        if (top is not { } popup || popup.Get<PopupIgnoreBackButton>() is not null)
        {
            return false;
        }

        var buttons = popup.AllBelow<UIButton>(activeOnly: true);
        var button = buttons.Find(b => b.Node.Name == "Back") ?? buttons.Find(b => b.Node.Name == "Close");
        button?.ClickFirst();
        return button is not null || popup.Get<PopupBase>()?.IsBusy == true;
    }

    // ---- Depths

    public int GetForceDepth(string popupName) => _forceDepth.GetValueOrDefault(popupName, -1);

    public void AddForceDepth(string popupName, int depth) => _forceDepth[popupName] = depth;

    public int GetNextPopupDepth(string popupName)
    {
        if (_forceDepth.TryGetValue(popupName, out var depth))
        {
            return depth;
        }

        depth = BaseDepth - DepthInterval;
        foreach (var (name, popup) in _scriptList)
        {
            if (!_forceDepth.ContainsKey(name))
            {
                depth = Math.Max(depth, GetDepth(popup.Node));
            }
        }

        return depth + DepthInterval;
    }

    /// <summary>Moves the popup and its backdrop.</summary>
    public void ChangeDepth(Node popup, int depth)
    {
        popup.GetOrAdd<UIPanel>().Depth = depth;
        if (popup.Tag == LockTag)
        {
            popup.Parent!.GetOrAdd<UIPanel>().Depth = depth + Backdrop.DepthOffset;
        }
    }

    /// <summary>Of windows that lie on each other, only the top one shows its ribbon and its "Close".</summary>
    private void ShowTopHead()
    {
        var top = GetTopWindow();
        foreach (var window in Windows)
        {
            foreach (var part in (UIWidget?[])[RibbonOf(window), window.Child("Close")?.Get<UIWidget>()])
            {
                part?.Alpha = window == top ? 1 : 0;
            }
        }
    }

    private IEnumerable<Node> Windows =>
        _scriptList.Values.Where(static popup => popup.Alive() && RibbonOf(popup.Node) is not null).Select(static popup => popup.Node);

    /// <summary>The top dialog or full screen, whatever notice passes by above it.</summary>
    public Node? GetTopWindow() => Windows.OrderBy(GetDepth).LastOrDefault();

    /// <summary>That of a dialog or of a full screen.</summary>
    private static UISprite? RibbonOf(Node popup) => (popup.Path("BGRoot/Title") ?? popup.Child("Title"))?.Get<UISprite>();

    internal static int GetDepth(Node node) => node.Get<UIPanel>()?.Depth ?? 0;

    /// <summary>The dark picture behind a popup that has one.</summary>
    internal static UITexture? GetBackdrop(Node popup) =>
        popup.Tag == LockTag ? popup.Parent?.Child(Backdrop.Name)?.Get<UITexture>() : null;

    // ---- Looking up

    /// <summary>The class's name without "Popup".</summary>
    public static string GetPopupName(Type type) => type.Name["Popup".Length..];

    public string GetPopupName<T>() where T : PopupBase => NameOf<T>.Value;

    /// <summary>The name under which it is open; empty when it isn't.</summary>
    public string GetPopupName(Node popup)
    {
        foreach (var (name, script) in _scriptList)
        {
            if (script.Node == popup)
            {
                return name;
            }
        }

        return "";
    }

    public Node? GetPopupPrefab(string popupName)
    {
        foreach (var folder in _path)
        {
            if (ResManager.GetObject(folder, $"Prefab_Popup_{popupName}") is { } template)
            {
                return template;
            }
        }

        ReportMissing(popupName);
        return null;
    }

    public Node? GetTopPopup() => GetTopPopup(static _ => true);

    /// <summary>The top one of those.</summary>
    public Node? GetTopPopup(Predicate<PopupBase> matches)
    {
        Node? top = null;
        foreach (var popup in _scriptList.Values)
        {
            if (GetDepth(popup.Node) > (top is null ? 0 : GetDepth(top)) && matches(popup))
            {
                top = popup.Node;
            }
        }

        return top;
    }

    public Node? FindPopup(string popupName) => TryGet(popupName, out var popup) ? popup.Node : null;

    public Node? GetPopup<T>() where T : PopupBase => FindPopup(GetPopupName<T>());

    public T? GetPopupScript<T>() where T : PopupBase => TryGet(GetPopupName<T>(), out var popup) ? popup as T : null;

    /// <summary>The open popup of that class, or null: the way from an answer to its screen.</summary>
    public static T? Find<T>() where T : PopupBase => _instance.Alive() ? _instance.GetPopupScript<T>() : null;

    public bool IsOpenPopup(string popupName) => TryGet(popupName, out _);

    public bool IsOpenPopup<T>() where T : PopupBase => IsOpenPopup(GetPopupName<T>());

    public static bool IsOpen<T>() where T : PopupBase => Instance.IsOpenPopup<T>();

    public bool CheckOpenPopup() => _scriptList.Count > 0;

    /// <summary>Something that the player reads or uses: more than a lock or a sign of waiting.</summary>
    public bool IsAnyScreenOpen()
    {
        foreach (var (_, popup) in _scriptList)
        {
            if (popup is not (PopupLock or PopupWait))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>A screen that marks itself with <see cref="HidesField"/> is open.</summary>
    public static bool IsFieldHidden()
    {
        if (_instance.Alive())
        {
            foreach (var (_, popup) in _instance._scriptList)
            {
                if (popup.Alive() && popup.Node.Get<HidesField>() is not null)
                {
                    return true;
                }
            }
        }

        return false;
    }

    public int CheckOpenPopupCount() => _scriptList.Count;

    private bool TryGet(string name, [MaybeNullWhen(false)] out PopupBase popup) =>
        _scriptList.TryGetValue(name, out popup) && popup.Alive();

    private static void ReportMissing(string name)
    {
        if (_missing.Add(name))
        {
            Log.Error($"The popup {name} has no template and doesn't open.");
        }
    }

    private static void LogUnlessLock(string format, string popupName)
    {
        if (popupName != NameOf<PopupLock>.Value)
        {
            Log.WarningFormat(format, popupName);
        }
    }

    // ---- All at once

    public void AllActivePopup(bool isShow, Node? ignore)
    {
        foreach (var popup in _scriptList.Values)
        {
            if (popup.Node != ignore)
            {
                popup.Node.SetActive(isShow);
            }
        }
    }

    /// <summary>Calls that method of every open popup, a frame later at the earliest.</summary>
    public void PopupInvoke(Func<PopupBase, Action> method, float time)
    {
        foreach (var popup in _scriptList.Values)
        {
            popup.Invoke(method(popup), time);
        }
    }

    private void UnloadUnusedAssets() => ResManager.UnloadUnusedAssets();

    /// <summary>Cached, since many ask in every frame whether a popup is open.</summary>
    private static class NameOf<T>
    {
        public static readonly string Value = GetPopupName(typeof(T));
    }
}
