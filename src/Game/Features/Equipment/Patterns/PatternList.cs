/*
 * Rebuilds its cards on each Show, in the order PatternOrder gives, and keeps them by pattern
 * index so that UpdateCards can redraw them in place. Init must supply the click callback before a
 * card is pressed.
 */
namespace Brimoth;

/// <summary>Pattern cards in the chosen order, each named by its index, and the button "Sort" ("Equipment/Patterns").</summary>
public sealed class PatternList : Component
{
    private readonly Dictionary<long, PatternCard> _cardList = [];
    private Action<Pattern> _select = null!;

    public void Init(Action<Pattern> select) => _select = select;

    public void Show(IEnumerable<Pattern> patterns)
    {
        _cardList.Clear();
        var list = Node.Require<RowList>("List");
        list.FillCards(PatternOrder.Sorted(patterns), AddCard);
        list.ScrollToTop();
        Node.SetText("Sort", PatternOrder.Name);
    }

    public void UpdateCards()
    {
        foreach (var (idx, card) in _cardList)
        {
            card.SetCard(idx);
        }
    }

    private void AddCard(Node grid, Pattern pattern)
    {
        var card = _cardList[pattern._idx] = PatternCard.Add(grid, pattern);
        card.Node.Name = $"{pattern._idx}";
        // The card is asked at the click, since UpdateCards may have given it another record than
        // the captured one.
        card.Node.OnClick("", () => _select(card.GetPattern() ?? pattern));
    }
}
