/*
 * Fills the cards of a CardList with heroes, in the order that its CharacterSort bar gives. Add
 * and AddTo both lead to Init, which makes the bar, ties its changes to ChangeSortDelegate and
 * starts the count of owned heroes. Fill then dresses each card from its hero and the flags kept
 * here, so a changed flag shows only when the cards are next filled.
 */
namespace Brimoth;

/// <summary>The player's heroes as cards.</summary>
public sealed class CharacterList : CardList<Character, CharacterCard>
{
    private const float CountSeconds = 0.5f;

    private bool _isShowSelect;
    private bool _isInfoBtn;
    private Action<BaseCard>? _longTouchDelegate;

    public CharacterSort Sort { get; private set; } = null!;

    /// <summary>
    /// From two selectable heroes up, taps select even if no frames are shown.
    /// </summary>
    protected override bool IsSelecting => _isShowSelect || SelectCount >= 2;

    /// <param name="parent">Gets the list.</param>
    /// <param name="selectDelegate">Told of every tap on a hero.</param>
    /// <param name="targetIdx">This hero always comes first; 0 for none.</param>
    /// <param name="isShowSelect">Selected heroes are framed.</param>
    /// <param name="isInfoBtn">Cards show their info button.</param>
    public static CharacterList Add(Node parent, Action<UIButton, Character>? selectDelegate, long targetIdx, bool isShowSelect, bool isInfoBtn)
    {
        var list = AddTo(parent.AddTemplate("Prefab/Object/", "Prefab_CharacterList"), selectDelegate, targetIdx, isShowSelect, isInfoBtn);
        // A template panel of depth 3 below a parent panel of depth 10 ends at 13. AddTo leaves
        // depths alone.
        list.ChangeDepth(parent.GetAbove<UIPanel>()?.Depth ?? 0);
        return list;
    }

    /// <summary>The same on a copy of the template that a screen has already.</summary>
    public static CharacterList AddTo(Node copy, Action<UIButton, Character>? selectDelegate, long targetIdx, bool isShowSelect, bool isInfoBtn)
    {
        var list = copy.Add<CharacterList>();
        (list._isShowSelect, list._isInfoBtn) = (isShowSelect, isInfoBtn);
        list.Init(selectDelegate);
        // Must follow Init, which creates Sort.
        list.ChangeTargetIdx(targetIdx);
        return list;
    }

    public void Init(Action<UIButton, Character>? selectDelegate)
    {
        Sort = AddSortBar<CharacterSort>("Prefab_CharacterSort");
        Sort.Init(ChangeSortDelegate);
        // The overload of CardList, which needs the bar made just above.
        Init("Character", Sort, selectDelegate);
        UpdateCount();
        // The count is polled, so nobody has to report a gained or lost hero.
        InvokeRepeating(UpdateCount, CountSeconds, CountSeconds);
    }

    /// <summary>How many of all heroes the player owns.</summary>
    private void UpdateCount() =>
        Node.SetText("TopButton/ListCount/Count", $"{Global.Instance._inventory._char.Count()} / {HeroRules.Heroes.Count}");

    public void SetLongTouch(Action<BaseCard>? longTouch)
    {
        _longTouchDelegate = longTouch;
        // Refills the list so that cards in sight get the callback, which also scrolls to the top.
        // Null is only stored: Fill skips it, and cards keep the callback they have.
        if (longTouch is not null)
        {
            UpdateList();
        }
    }

    /// <summary>
    /// Takes effect at the next sorting, which it doesn't start.
    /// </summary>
    public void ChangeTargetIdx(long targetIdx) => Sort._targetIdx = targetIdx;

    public void ChangeShowSelect(bool isShowSelect) => _isShowSelect = isShowSelect;

    public void ChangeInfoBtn(bool isInfoBtn) => _isInfoBtn = isInfoBtn;

    protected override void AddCard(Node cell) => cell.Require<CharacterCard>("Card").SetCard(null);

    protected override void Fill(CharacterCard card, Character data)
    {
        card.SetCard(data);
        card.SetFighting(PartyManager.Instance.IsFighting(data));
        if (data._isBook)
        {
            card.SetBookCard();
        }

        // Set for false as well, since the card may have shown a selected hero before.
        card.Select(_isShowSelect && IsSelected(data));
        card.SetInfoBtn(_isInfoBtn);
        if (_longTouchDelegate is not null)
        {
            card.SetLongTouch(_longTouchDelegate);
        }
    }
}
