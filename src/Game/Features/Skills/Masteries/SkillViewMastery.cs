/*
 * Runs the mastery tab by joining the page buttons, the card tree and the detail panel. The first
 * entry picks a page and builds its tree; later entries keep both and only refresh the buttons.
 * Choosing another page raises a cover, rebuilds the tree behind it and lowers the cover again.
 * Card clicks go through SelectMastery, which keeps the highlight, the panel and the hint in step.
 * A level-up answer refreshes cards, completion, panel and page buttons.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>The masteries: a tree on each page, and a panel for the node that is selected.</summary>
public sealed class SkillViewMastery : SkillViewBase
{
    private const int CompletionText = 21150;
    private const float CoveredSeconds = 0.1f;

    private readonly OrderedDictionary<int, SkillMasteryCard> _cardList = [];
    /// <summary>
    /// Null while nothing is selected. Change it only through SelectMastery, which also updates
    /// what is on screen.
    /// </summary>
    private SkillMasteryCard? _selectCard;
    private MasteryPages _pages = null!;
    private MasteryDetail _detailInfo = null!;

    /// <summary>0 before the tab is first entered.</summary>
    private int _curPage;

    private static MasteryManager Masteries => MasteryManager.Instance;

    private UIScrollView ScrollView => Node.Require<UIScrollView>("Mastery/ScrollView");

    private Node PageChange => Node.Require("PageChange");

    public override void Init()
    {
        _pages = Node.Require("MasteryTopInfo").Add<MasteryPages>();
        _detailInfo = Node.Require("MasteryDetailInfo").Add<MasteryDetail>();
        // A click on the background clears the selection.
        Node.OnClick("Mastery/Drag", () => SelectMastery(null));
    }

    public override void EnterView()
    {
        Currencies.Show(TableManager.Require<DesignMasteryLevel>()._needTypeList);
        if (_curPage == 0)
        {
            // The page must be stored before MakeList, which reads it to choose the rows.
            _curPage = _pages.InitPage(SelectPage, isBusy: IsChangeFilter);
            MakeList();
        }

        _pages.UpdatePage();
        MissionProgressManager.Instance.AddMissionProgress(DesignCriteria.Data.TYPE.OpenSkillMastery, 1);
    }

    public override void UpdateView()
    {
        foreach (var card in _cardList.Values)
        {
            card.UpdateInfo();
            card.UpdateLink();
        }

        // A share from 0 to 1 that serves both the text and the slider: 3 of 12 masteries at their
        // last level give 0.25.
        var completion = Masteries.GetComplete(_curPage);
        Node.SetText("MasteryTopInfo/Rate", CompletionText, completion);
        Node.Require<UISlider>("MasteryTopInfo/Rate").Value = completion;
        if (_selectCard is not null)
        {
            _detailInfo.Show(_selectCard.GetDesignMastery());
        }
    }

    public override bool IsClose()
    {
        // True means that the call was used up by clearing a selection; with nothing selected it
        // returns false.
        var hadSelection = _selectCard is not null;
        SelectMastery(null);
        return hadSelection;
    }

    /// <summary>
    /// The cover doubles as the busy flag: while it is active, MasteryPages refuses a new choice,
    /// so two page changes can't overlap.
    /// </summary>
    public override bool IsChangeFilter() => PageChange.ActiveSelf;

    public override void Ack(AckState state, int id)
    {
        if (state != AckState.LevelUpMastery || Masteries.Get(id) is not { } mastery)
        {
            return;
        }

        // Level 1 means that the mastery was just learned; higher levels get the level-up effect.
        var effect = mastery._level == 1 ? "Prefab_SkillMasteryGetEffect" : "Prefab_SkillMasteryLvUPEffect";
        // The card is missing when the mastery belongs to a page that isn't shown, and then only
        // the effect is skipped.
        _cardList.GetValueOrDefault(id)?.SetEffect(ResManager.RequireObject("FxData/UIFX/", effect));
        UpdateView();
        // The new level may complete a page condition, so the buttons and announcements are
        // checked again.
        _pages.UpdatePage();
    }

    // ---- Changing the page behind a cover

    private void SelectPage(int page)
    {
        Option.SetOption(Option.OptionType.MasteryPage, page);
        PageChange.SetActive(true);
        // The page switches only in the callback of the start animation, so the old tree stays in
        // place until then.
        AnimationSequence.Add(PageChange).PlaySequence("Ani_Popup_Skill_MasteryPageChange_Start", _ =>
        {
            _curPage = page;
            MakeList();
            // Leaves the cover up for a further 0.1 seconds after the rebuild before the end
            // animation starts.
            Invoke(PlayPageChangeEnd, CoveredSeconds);
        });
    }

    /// <summary>
    /// Deactivating the cover at the end is also what allows pages to be chosen again.
    /// </summary>
    private void PlayPageChangeEnd() =>
        AnimationSequence.Add(PageChange).PlaySequence("Ani_Popup_Skill_MasteryPageChange_End", cover => cover.SetActive(false));

    // ---- The tree

    private void MakeList()
    {
        // Must precede the removal, since deselecting still calls the old card. It also keeps
        // UpdateView below from filling the panel with a mastery of the old page.
        SelectMastery(null);
        var root = ScrollView.Node.Require("Root");
        root.RemoveChildren();
        _cardList.Clear();
        foreach (var row in TableManager.Require<DesignMastery>().GetPage(_curPage) ?? [])
        {
            AddCard(root, row);
        }

        // Links wait until all cards exist, because a prerequisite may come later in the table
        // than the mastery that needs it.
        SetLink();
        UpdateView();
        ScrollView.ResetPosition();
        if (_cardList.Values.FirstOrDefault() is { } first)
        {
            Node.SetColor("Mastery/Glow", first.GetDesignMastery()._backgroundColor);
            SelectMastery(first);
        }
    }

    private void AddCard(Node root, DesignMastery.Data row)
    {
        var card = SkillMasteryCard.Add(root, row.id);
        card.Node.Name = $"{row.id}";
        card.Node.Position = new Vector3(row.posX, row.posY, 0);
        card.Node.OnClick("", () => SelectMastery(card));
        _cardList[row.id] = card;
    }

    private void SetLink()
    {
        var line = Node.Require("Prefab_Line");
        foreach (var card in _cardList.Values)
        {
            // Prerequisites on other pages have no card here and are left out: of needs 101 and
            // 205, with only 101 on this page, one card is passed.
            card.SetLink(line, [.. card.GetDesignMastery().needMastery.Where(_cardList.ContainsKey).Select(id => _cardList[id])]);
        }
    }

    private void SelectMastery(SkillMasteryCard? card)
    {
        // Selecting the same card again, or clearing an empty selection, does nothing, so the
        // scroll and the panel animation don't restart.
        if (card == _selectCard)
        {
            return;
        }

        _selectCard?.Select(false);
        _selectCard = card;
        _detailInfo.Node.SetActive(card is not null);
        Node.SetActive("Mastery/Hint", card is null);
        if (card is not null)
        {
            card.Select(true);
            // Brings the chosen card into view, also for the first card that MakeList selects
            // after resetting the scroll position.
            Util.MoveScrollView(ScrollView, card.Node, ignoreCalculateConstrain: false, isSpring: true);
            _detailInfo.Show(card.GetDesignMastery());
            AnimationSequence.AddAuto(_detailInfo.Node, _ => { });
        }
    }
}
