namespace Brimoth;

/// <summary>The bar above a list of cards: it filters and sorts what the list shows.</summary>
public abstract class CardSort<T> : Component where T : BaseObject
{
    /// <summary>Gets true when the filter has changed, false when only the order has.</summary>
    protected Action<bool>? _changeDelegate;

    /// <summary>In the order shown.</summary>
    public List<T> ViewList { get; private set; } = [];

    /// <summary>Applies the filter again.</summary>
    public void UpdateList() => Rebuild(isChangeFilter: true);

    /// <summary>Sorts again.</summary>
    public void UpdateViewList() => Rebuild(isChangeFilter: false);

    protected abstract IEnumerable<T> FilterAndSort();

    private void Rebuild(bool isChangeFilter)
    {
        ViewList = [.. FilterAndSort()];
        _changeDelegate?.Invoke(isChangeFilter);
    }
}
