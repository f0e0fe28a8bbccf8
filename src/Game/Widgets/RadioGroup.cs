namespace Brimoth;

/// <summary>
/// The tabs of a screen: the children of its node, of which one is chosen. A tab has the children "On" and "Off", maybe
/// "NotOpen" while it is locked, and its button as a direct child.
/// </summary>
public sealed class RadioGroup : Component
{
    private readonly OrderedDictionary<string, Node> _tabs = [];
    private Action<string>? _selectDelegate;

    /// <summary>Name of the chosen tab.</summary>
    public string _curSelect { get; private set; } = "";

    /// <summary>Asked before a press chooses a tab; it may tell the player why not.</summary>
    public Func<string, bool>? _checkDelegate;

    /// <summary>
    /// Binds the tabs. With <paramref name="defaultSelect"/> the first one is chosen, callback included, at once or a
    /// frame later.
    /// </summary>
    public void Init(int firstIndex, Action<string>? selectDelegate, bool isImmediate, bool defaultSelect) =>
        Init(Node.Child(firstIndex)?.Name ?? "", selectDelegate, isImmediate, defaultSelect);

    /// <inheritdoc cref="Init(int, Action{string}, bool, bool)"/>
    public void Init(string first, Action<string>? selectDelegate, bool isImmediate, bool defaultSelect)
    {
        _tabs.Clear();
        foreach (var tab in Node.Children)
        {
            _tabs[tab.Name] = tab;
        }

        _selectDelegate = selectDelegate;
        SceneDirector.BuildButtonMessage(Node, Message);
        if (_tabs.ContainsKey(first))
        {
            _curSelect = first;
        }

        if (defaultSelect)
        {
            SelectSoon(isImmediate);
        }
    }

    private void Select()
    {
        ShowMarks();
        _selectDelegate?.Invoke(_curSelect);
    }

    public void Message(UIButton btn)
    {
        var name = btn.Node.Parent?.Name ?? "";
        if (_checkDelegate?.Invoke(name) != false)
        {
            ManualSelect(name, isImmediate: false);
        }
    }

    public void ManualSelect(string name, bool isImmediate)
    {
        _curSelect = name;
        SelectSoon(isImmediate);
    }

    /// <summary>Changes the selection without the callback.</summary>
    public void ManualSelectMenu(string name)
    {
        _curSelect = name;
        ShowMarks();
    }

    /// <summary>Hides all other tabs.</summary>
    public void FixMenu(string name)
    {
        foreach (var (key, tab) in _tabs)
        {
            tab.SetActive(key == name);
        }

        ManualSelect(name, isImmediate: false);
    }

    public void ReleaseFixFilter()
    {
        foreach (var tab in _tabs.Values)
        {
            tab.SetActive(true);
        }
    }

    private void SelectSoon(bool isImmediate)
    {
        if (isImmediate)
        {
            Select();
        }
        else
        {
            Invoke(Select, 0);
        }
    }

    private void ShowMarks()
    {
        foreach (var (name, tab) in _tabs)
        {
            var isLocked = tab.Child("NotOpen") is { ActiveInHierarchy: true };
            tab.Child("On")?.SetActive(!isLocked && name == _curSelect);
            tab.Child("Off")?.SetActive(!isLocked && name != _curSelect);
        }
    }
}
