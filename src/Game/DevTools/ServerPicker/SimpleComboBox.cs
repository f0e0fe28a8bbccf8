/*
 * Builds a drop-down list from a template row and reports the chosen index through a callback.
 * InitComboBox has to run first, with _prefabObj set, because it finds the button, creates the
 * list and fills it through AddItem. A click on a row goes through SetItem, which closes the list,
 * and Choose, which sets the caption and then runs the callback. OnUpdate closes an open list when
 * a touch ends away from the button.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>A button that shows the current entry, and a list of all entries that opens below it.</summary>
public sealed class SimpleComboBox : Component
{
    /// <summary>The template of a row: a button with a label, whose collider gives the height.</summary>
    public Node _prefabObj = null!;

    private readonly OrderedDictionary<int, string> _entries = [];
    private ComboBoxMessage? _delegate;
    private int _curIndex = -1;
    private UIButton _curButton = null!;
    private Node? _listRoot;

    public delegate void ComboBoxMessage(int index);

    private bool IsListShown => _listRoot is { ActiveSelf: true };

    private float RowHeight => _prefabObj.Require<Collider>("").Size.Y;

    public void InitComboBox(List<int> textIds, ComboBoxMessage? callback, int initIndex) =>
        InitComboBox(textIds.ConvertAll(Texts.Get), callback, initIndex);

    public void InitComboBox(List<string> entries, ComboBoxMessage? callback, int initIndex)
    {
        _listRoot?.Destroy();
        _curButton = Node.AllBelow<UIButton>()[0];
        _curButton.Node.OnClick("", onCurButton);
        _listRoot = Node.AddChild("ComboList");
        _listRoot.Position = new Vector3(0, -RowHeight, 0);
        _entries.Clear();
        (_delegate, _curIndex) = (callback, -1);
        for (var index = 0; index < entries.Count; index++)
        {
            AddItem(index, entries[index]);
        }

        // Runs the callback during setup for any initIndex but -1, so the callback must cope with
        // an entry that is already in force. With -1 nothing is chosen and the caption stays.
        SetItem(initIndex);
    }

    public void AddItem(int index, int languageID) => AddItem(index, Texts.Get(languageID));

    public void AddItem(int index, string name)
    {
        // A second entry under the same index is dropped, and the first keeps its row.
        if (_listRoot is null || !_entries.TryAdd(index, name))
        {
            return;
        }

        var row = _listRoot.AddChild(_prefabObj);
        row.Name = $"{index}";
        // The new entry is already counted, so the first row sits at 0 and, with a row height of
        // 40, the third at -80.
        row.Position = new Vector3(0, -RowHeight * (_entries.Count - 1), 0);
        row.SetActive(true);
        row.SetText("Label", name);
        row.OnClick("", () => SetItem(index));
    }

    /// <summary>-1 when there is no such entry.</summary>
    public int GetItem(int index) => _entries.ContainsKey(index) ? index : -1;

    public void SetItem(int index)
    {
        ShowList(false);
        if (index != _curIndex)
        {
            _curIndex = index;
            Choose(index, _entries.GetValueOrDefault(index));
        }
    }

    /// <summary>An unknown name chooses entry 0 and leaves the caption.</summary>
    public void SetItem(string name)
    {
        ShowList(false);
        var (index, caption) = _entries.FirstOrDefault(entry => entry.Value == name);
        Choose(index, caption);
    }

    public void ShowList(bool isShow) => _listRoot?.SetActive(isShow);

    public void onCurButton() => ShowList(!IsListShown);

    protected override void OnUpdate()
    {
        // The button is left out because its own click toggles the list: closed here first, the
        // list would be opened again by that click.
        if (IsListShown && App.Input.Touches is [{ Phase: TouchPhase.Ended } touch, ..] && App.Input.NodeAt(touch.Position) != _curButton.Node)
        {
            ShowList(false);
        }
    }

    private void Choose(int index, string? caption)
    {
        if (caption is not null)
        {
            _curButton.Node.SetText("Label", caption);
        }

        _delegate?.Invoke(index);
    }
}
