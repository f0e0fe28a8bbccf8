/*
 * Shows one skill out of a list and turns its buttons into requests or further popups. InitPopup
 * keeps the list and puts a card in the header; Select then sets the skill, and runs again for
 * each press on the header's arrows. Select, Ack and UpdateItem all end in UpdateView, which
 * redraws everything from the manager's record. Levelling goes another way: HoldToLevel gets
 * AsyncLevelUp, which raises the level on the spot, and RequestAsync, which sends the level
 * reached. Subclasses supply the equip and fame popups and the level text, and can extend the
 * steps that draw.
 */
using AckState = Brimoth.SkillViewBase.AckState;

namespace Brimoth;

/// <summary>Base of the skill detail popups: learns and levels a skill, and opens the equip and fame popups.</summary>
public abstract class PopupSkillDetail(PopupItemSellConfirm.SellType sellType) : PopupBase
{
    private const int LimitBreakLevelText = 20927;
    private const int SaleLockedText = 20922;
    private const int HighestLevelText = 46081;
    private const int LevelBonusText = 819501;
    private const int CoolTimeText = 20904;

    /// <summary>
    /// Null until InitPopup has run, which has to come before any other use of the popup.
    /// </summary>
    protected SkillViewList View { get; private set; } = null!;

    protected int SkillId { get; private set; }

    /// <summary>The manager's own record, or a new one at level 1 for a skill that is not owned.</summary>
    protected Skill Skill => Skills.GetOwnedOrFresh(SkillId);

    /// <summary>
    /// Looked up anew on each access, so it follows SkillId. The skill must have a row in the
    /// design table.
    /// </summary>
    protected DesignCharacterSkill.Data Row => Skill.GetDesignCharacterSkill()!;

    protected static SkillManager Skills => SkillManager.Instance;

    private DetailHeader Header => Node.Require<DetailHeader>("Header");

    public virtual void InitPopup(SkillViewList view, int skillId)
    {
        View = view;
        // The card has to exist before Select, because ShowHeader finds it below the holder and
        // fills it again for each skill.
        Header.ShowCard(holder => SkillCard.Add(holder, view.Preset.Category, skillId, isSubInfo: true));
        HoldToLevel.Add(Node.Require("HaveDescription/Buttons/LvUpBtn"), AsyncLevelUp, RequestAsync);
        Select(skillId);
    }

    public override bool Message(UIButton btn)
    {
        // "LvUpBtn" has no case here, since InitPopup hands it to HoldToLevel.
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            case "GetBtn":
                Learn(btn);
                return true;
            case "EquipBtn":
                OpenEquipPopup().InitPopup(SkillId, View.Preset);
                return true;
            case "FameUpBtn":
                OpenFameUp().InitPopup(SkillId);
                return true;
            case "LvMax":
                InstanceMsg.AddMsg(HighestLevelText);
                return true;
            case "SellBtn":
                Sell();
                return true;
            case "SellLockBtn":
                // Asks for the opposite of the present lock. The record isn't touched here, so the
                // switch shows the new state only after a later redraw.
                WebConnector.Add<WWWLockSkill>().Send(req => (req._skillId, req._isLock) = (SkillId, !Skill._isLock), btn);
                return true;
            default:
                return false;
        }
    }

    /// <summary>The player may have paged to another skill since the request.</summary>
    public virtual void Ack(AckState state, int id)
    {
        if (id == SkillId && EffectOf(state, isLimitBroken: Skill._evolution > 0) is { } effect)
        {
            AnchoredEffect.Play(Node.Require("Header/EffectPosition"), effect);
        }

        // Redrawn even when the answer concerns another skill or has no effect to play.
        UpdateView();
    }

    public override void UpdateItem() => UpdateView();

    public void UpdateView()
    {
        var skill = Skill;
        var isOwned = Skills.IsHave(SkillId);
        ShowHeader(skill);
        Node.SetText("SkillDescription/Description", skill.GetSkillDescription());
        // Just one of the two pages is active, and only that one is filled below.
        Node.SetActive("HaveDescription", isOwned);
        Node.SetActive("NeedItem", !isOwned);
        if (isOwned)
        {
            ShowOwned(Node.Require("HaveDescription"), skill);
        }
        else
        {
            ShowNotOwned(Node.Require("NeedItem"));
        }
    }

    protected abstract PopupSkillEquipBase OpenEquipPopup();

    protected abstract PopupSkillFameStep OpenFameUp();

    /// <summary>
    /// The cap is the highest level of the skill's fame-up row, or 0 when it has no such row.
    /// </summary>
    protected abstract string FormatLevel(Skill skill, int cap);

    /// <summary>The child of "Buttons" for a skill that has neither a next level nor a next fame.</summary>
    protected virtual string GetLastButton(Skill skill) => "LvMax";

    // ---- Showing

    protected virtual void ShowHeader(Skill skill)
    {
        var grade = TableManager.Require<DesignSkillGrade>().Require(Row._skillGrade);
        Header.CardHolder.GetBelow<SkillCard>()!.SetCard(skill, isSubInfo: true);
        Header.Show(Texts.Get(Row._name), Texts.Get(grade._name), grade._textColor);
        Header.ShowLevel(FormatLevel(skill, skill.GetDesignSkillFameUp()?._maxLevel ?? 0), next: "");
        Node.SetColor("Banner/Glow", grade._textColor);

        // A limit break row for the skill's evolution takes the place of the fame's icon and name;
        // without one, the fame shows.
        var limitBreak = TableManager.Require<DesignSkillLimitBreak>().GetData(skill._evolution);
        var fame = TableManager.Require<DesignSkillFame>().Require(skill._fame);
        Node.SetIcon("Header/Fame/Img", limitBreak?._sprite ?? fame._sprite);
        Node.SetText("Header/Fame", limitBreak?._name ?? fame._name);

        // The table's cool time is passed through GetValue with the party's current character, so
        // the label can differ from the table.
        var hero = PartyManager.Instance.GetCurrentPartyBattleCharacter();
        var coolTime = TableManager.Require<DesignSkill>().Require(SkillId)._coolTime;
        Node.SetText("Header/CoolTime", CoolTimeText,
            (float)ContentsFunction.GetValue((int)FunctionType.Skill_CoolTime, coolTime, hero, SkillId));
    }

    protected virtual void ShowOwned(Node page, Skill skill)
    {
        var progress = skill.GetProgress();
        ShowLevelBonus(page.Require("LevelBonus"), skill, hasNext: progress.NextLevelPrice is not null);
        page.Require<SkillBonusList>("HaveEffectDescription").Show(skill);
        page.Require<WearButton>("EquipBtn").ShowMovable(Skills.IsEquip(SkillId));
        // Selling is offered at the end of the fame rows: when the skill's row has no next one, or
        // when there is no row at all.
        if (page.SetActive("Sale", skill.GetDesignSkillFameUp()?.Next() is null))
        {
            page.SetOn("Sale/SellLockBtn", skill._isLock);
            page.Require<PriceButton>("Sale/SellBtn").ShowPlain(isReady: Skills.GetSellList(SkillId).Count > 0);
        }

        // One button shows, in this order: a next level that has a price, then a fame-up, then the
        // subclass's last button. A skill with a priced level left therefore doesn't show the fame
        // button yet.
        if (progress.NextLevelPrice is { } price)
        {
            page.ShowOnly("Buttons/LvUpBtn").Require<PriceButton>().Show(price);
        }
        else if (Skills.CheckFameUp(SkillId))
        {
            page.ShowOnly("Buttons/FameUpBtn").SetActive("New", Skills.IsFameUp(SkillId));
        }
        else
        {
            page.ShowOnly($"Buttons/{GetLastButton(skill)}");
        }
    }

    protected virtual void ShowNotOwned(Node page)
    {
        var canLearn = Skills.IsGet(SkillId);
        CheckConsume.Add(page.Require("ItemCardPosition"), Row._needItem).MarkMissing();
        page.Require<PriceButton>("GetBtn").ShowPlain(canLearn);
        page.SetActive("GetBtn/New", canLearn);
    }

    private static void ShowLevelBonus(Node panel, Skill skill, bool hasNext)
    {
        var lines = panel.Require<BonusLines>("Lines");
        // Needs both an evolution above 0 and a limit break level row; otherwise the ordinary
        // level bonus is shown.
        if (skill._evolution > 0 && skill.GetDesignSkillLimitBreakLevel() is { } beyond)
        {
            panel.SetText("Label", LimitBreakLevelText, $"{beyond._level} / {skill.GetDesignSkillLimitBreakUp()?._maxLevel}");
            lines.Show(beyond._contentsFunctionData, hasNext ? beyond.Next()?._contentsFunctionData : null);
        }
        else
        {
            var level = skill.GetDesignSkillLevel();
            panel.SetText("Label", LevelBonusText);
            // The next bonus follows the price, not the table: without a price for the next level
            // it stays null, even if a next row exists. A skill without a level row shows an empty
            // list.
            lines.Show(level?._contentsFunctionData ?? [], hasNext ? level?.Next()?._contentsFunctionData : null);
        }
    }

    /// <summary>
    /// Null for the other states, for which Ack plays nothing and only redraws.
    /// </summary>
    private static string? EffectOf(AckState state, bool isLimitBroken) => state switch
    {
        AckState.LearnSkill => "Prefab_SkillGetEffect",
        AckState.LevelUpSkill => isLimitBroken ? "Prefab_SkillLimitBreakLvUpEffect" : "Prefab_SkillLvUPEffect",
        AckState.FameUpSkill => isLimitBroken ? "Prefab_SkillLimitBreakEffect" : "Prefab_SkillFameUPEffect",
        _ => null,
    };

    // ---- Acting

    protected virtual void Learn(UIButton button)
    {
        if (CheckConsume.CheckConsumeResult(Row._needItem))
        {
            WebConnector.Add<WWWLearnSkill>().Send(req => req._skillId = SkillId, button);
        }
        else
        {
            InstanceMsg.AddMsg(Texts.NotEnoughMaterials);
        }
    }

    private void Select(int skillId)
    {
        // Must be set before UpdateView, which reads the skill through it.
        SkillId = skillId;
        // Ends an effect that still belongs to the skill shown before.
        AnchoredEffect.Stop(Node);
        // The arrows call Select with the neighbour's id, which gives them their new index in
        // turn. The skill has to be in View.SkillIds, or the index is -1.
        Header.ShowArrows(View.SkillIds.IndexOf(skillId), View.SkillIds.Count, index => Select(View.SkillIds[index]));
        UpdateView();
    }

    private bool AsyncLevelUp()
    {
        // The price is booked before the level rises; with no next level, or when TryBook refuses,
        // nothing changes and false is returned.
        if (Skill.GetProgress().NextLevelPrice is not { } price || !HoldToLevel.TryBook(price))
        {
            return false;
        }

        // Works on the manager's own record. That holds because the button is on the page for
        // owned skills; a fresh record would lose the level.
        Skills.LevelUp(Skill);
        View.Ack(AckState.LevelUpSkill, SkillId);
        return true;
    }

    /// <summary>
    /// Sends the levels reached, not the number of steps: three steps up from level 10 go out as
    /// level 13.
    /// </summary>
    private void RequestAsync(UIButton button) => WebConnector.Add<WWWLevelUpSkill>().Send(
        req => (req._skillId, req._level, req._limitBreakLevel) = (SkillId, Skill.level, Skill._limitBreakLevel));

    private void Sell()
    {
        // The lock is checked at the press, so a locked skill gives a message and the sale popup
        // doesn't open.
        if (Skill._isLock)
        {
            InstanceMsg.AddMsg(SaleLockedText);
        }
        else
        {
            PopupManager.Open<PopupItemSellConfirm>().InitPopup(Skills.GetSellList(SkillId), sellType);
        }
    }
}
