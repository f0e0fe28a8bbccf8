namespace Brimoth;

/// <summary>A scrolling grid of cards below a sort bar, with single or multiple selection. Only the cards in sight exist.</summary>
public abstract class CardList<T, TCard> : Component
    where T : BaseObject
    where TCard : BaseCard
{
    private const int SelectionFullText = 46005;

    private readonly Dictionary<long, BaseObject> _selectList = [];
    private Action<UIButton, T>? _selectDelegate;
    private CardSort<T> _sort = null!;
    private RowList _list = null!;

    /// <summary>How many may be selected at once.</summary>
    protected int SelectCount { get; private set; }

    /// <summary>Whether a tap selects at all.</summary>
    protected abstract bool IsSelecting { get; }

    /// <summary>Lifts the list's panels, for one that is added to a screen that is open already.</summary>
    public void ChangeDepth(int baseDepth) => Node.AllBelow<UIPanel>().ForEach(panel => panel.Depth += baseDepth);

    public void ShowTopButton(bool isShow) => Node.SetActive("TopButton", isShow);

    public void UpdateList() => _sort.UpdateList();

    public void UpdateSortView() => _sort.UpdateViewList();

    /// <summary>Fills the cards again where they stand.</summary>
    public void UpdateViewList() => _list.Recycle(_sort.ViewList, (cell, data) => Fill(cell.GetBelow<TCard>()!, data));

    public void ChangeSortDelegate(bool isChangeFilter)
    {
        UpdateViewList();
        if (isChangeFilter)
        {
            _list.ScrollToTop();
        }
    }

    public void DisableScrollView() => _list.Node.Require<UIScrollView>("ScrollView").ReleasePress();

    public void ChangeSelectCount(int count)
    {
        SelectCount = count;
        _selectList.Clear();
        UpdateViewList();
    }

    public IReadOnlyDictionary<long, BaseObject> GetSelectList() => _selectList;

    public T? GetViewIndexData(int index) => _sort.ViewList.ElementAtOrDefault(index);

    /// <summary>Frames that card alone, and tells nobody.</summary>
    public void Select(T data)
    {
        _selectList.Clear();
        _selectList.Add(data._idx, data);
        UpdateViewList();
    }

    /// <summary>As if the first card had been tapped.</summary>
    public void FirstSelect()
    {
        if (GetViewIndexData(0) is { } first)
        {
            _list.ScrollToTop();
            SelectObject(_list.Node.AllBelow<TCard>().First(card => card.GetData() == first).Node.Require<UIButton>());
        }
    }

    public void SelectObject(UIButton button)
    {
        if (button.Node.GetAbove<TCard>() is not { } card || card.GetData() is not T data || !CanTap(card))
        {
            return;
        }

        if (IsSelecting)
        {
            CheckItem(data);
        }

        _selectDelegate?.Invoke(button, data);
    }

    /// <summary>The first filling comes a frame later, with the bar's first tab.</summary>
    protected void Init(string listPath, CardSort<T> sort, Action<UIButton, T>? selectDelegate)
    {
        (_list, _sort, _selectDelegate) = (Node.Require<RowList>(listPath), sort, selectDelegate);
        AddCard(_list.Node.Require("Row"));
        _list.Node.OnClick("Row", SelectObject);
    }

    protected TSort AddSortBar<TSort>(string template) where TSort : CardSort<T>, new() =>
        Node.Require("TopButton/PositionSort").AddTemplate("Prefab/Object/", template).Add<TSort>();

    protected bool IsSelected(T data) => _selectList.ContainsKey(data._idx);

    /// <summary>The empty card of which all others are copies.</summary>
    protected abstract void AddCard(Node cell);

    protected abstract void Fill(TCard card, T data);

    protected virtual bool CanTap(TCard card) => true;

    private void CheckItem(T data)
    {
        if (SelectCount < 2)
        {
            _selectList.Clear();
        }
        else if (!IsSelected(data) && _selectList.Count >= SelectCount)
        {
            InstanceMsg.AddMsg(SelectionFullText);
            return;
        }

        if (!_selectList.Remove(data._idx))
        {
            _selectList.Add(data._idx, data);
        }

        UpdateViewList();
    }
}
