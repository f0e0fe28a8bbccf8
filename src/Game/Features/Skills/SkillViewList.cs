/*
 * Builds one tile for each skill of the category in Init and keeps the tile's card by skill id, so
 * that later refreshes only touch the cards. Init must come first, since it sets the Preset that
 * the other methods use without a null check. A click on a tile opens the detail popup or, while
 * the preset strip is in equip mode, hands the skill to the preset. Results arrive through Ack,
 * which passes them on to the open detail popup.
 */
using Category = Brimoth.DesignCharacterSkill.Data.Category;

namespace Brimoth;

/// <summary>A tab with all skills of a category, owned or not, below the strip of its presets.</summary>
public abstract class SkillViewList(Category category) : SkillViewBase
{
    /// <summary>
    /// Filled by FillTile in row order, which SkillIds relies on.
    /// </summary>
    private readonly OrderedDictionary<int, SkillCard> _cardList = [];

    public SkillPreset Preset { get; private set; } = null!;

    /// <summary>In the order of the list.</summary>
    public IList<int> SkillIds => _cardList.Keys;

    protected RowList List => Node.Require<RowList>("List");

    protected List<DesignCharacterSkill.Data> Rows => TableManager.Require<DesignCharacterSkill>().GetList(category) ?? [];

    /// <summary>The detail screen that is open above this tab.</summary>
    protected abstract PopupSkillDetail? Detail { get; }

    private static SkillManager Skills => SkillManager.Instance;

    public override void Init()
    {
        Preset = AddPreset();
        Preset.Init();
        List.Fill(Rows, FillTile);
    }

    public override void EnterView() => InitAutoCurrency(isLimitBreakUp: false);

    public override void ExitView() => Preset.LeaveEquipMode();

    public void InitAutoCurrency(bool isLimitBreakUp) => Currencies.Show(isLimitBreakUp
        ? TableManager.Require<DesignSkillLimitBreakUp>()._needTypeList
        : TableManager.Require<DesignSkillLevel>()._needTypeList);

    public override void UpdateView()
    {
        Preset.UpdateView();
        foreach (var (skillId, card) in _cardList)
        {
            card.SetCard(skillId, isSubInfo: true);
        }
    }

    public override void UpdateNew()
    {
        foreach (var (skillId, card) in _cardList)
        {
            card.SetNew(Skills.IsFameUp(skillId) || Skills.IsGet(skillId));
        }
    }

    public override bool IsClose()
    {
        // Read before leaving, because LeaveEquipMode ends the very mode that the result reports.
        var wasChoosing = Preset.IsEquipMode();
        Preset.LeaveEquipMode();
        return wasChoosing;
    }

    public override void Ack(AckState state, int id)
    {
        // A hold calls this every frame, and the inventory refresh that follows updates the view anyway.
        if (state != AckState.LevelUpSkill)
        {
            UpdateView();
        }

        // Runs for level-ups too, so an open popup hears of each one even though the list skips
        // its refresh.
        Detail?.Ack(state, id);
    }

    protected abstract SkillPreset AddPreset();

    protected abstract PopupSkillDetail OpenDetail(Skill skill);

    private void FillTile(Node tile, DesignCharacterSkill.Data row)
    {
        tile.Name = $"{row._skillId}";
        tile.SetText("Name", row._name);
        var card = SkillCard.Add(tile.Require("Card"), category, row._skillId, isSubInfo: true);
        // The click is bound to the whole tile below, so the card must not take the press itself.
        card.IgnorePresses();
        _cardList[row._skillId] = card;
        tile.OnClick("", () => SelectSkill(row._skillId));
    }

    /// <summary>
    /// In equip mode a skill that isn't owned can't go into the preset; clicking it ends the mode
    /// and opens no details.
    /// </summary>
    private void SelectSkill(int skillId)
    {
        if (!Preset.IsEquipMode())
        {
            OpenDetail(Skills.GetOwnedOrFresh(skillId)).InitPopup(this, skillId);
        }
        else if (Skills.IsHave(skillId))
        {
            Preset.ChangeSkill(skillId);
        }
        else
        {
            Preset.LeaveEquipMode();
        }
    }
}
