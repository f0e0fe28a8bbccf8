/*
 * Shows one pattern, held only by its index, and looks the record up again on each use, so that a
 * replaced record appears at the next redraw. Message handles closing, wearing and the merge lock,
 * while the level button has a handler of its own for a held press. Wearing changes the local set
 * at once; levelling and locking are sent as requests, and the Ack methods redraw the popup.
 * InitPopup must run first, since it creates the card that UpdateView fills.
 */
namespace Brimoth;

/// <summary>A pattern's details with its bonuses by level and by grade. Levels it, locks it against merging, and equips it.</summary>
public sealed class PopupEquipment_PatternDetailInfo : PopupBase
{
    private const int FitsText = 820005;

    private EquipmentViewPattern _view = null!;
    private long _idx;
    private PatternCard _card = null!;

    /// <summary>
    /// Throws once the pattern has left the manager, so code that can run that late asks GetData
    /// itself, as LevelUp does.
    /// </summary>
    private Pattern Pattern => PatternManager.Instance.GetData(_idx) ?? throw new KeyNotFoundException($"There is no pattern {_idx}.");

    private DesignPattern.Data Row => Pattern.GetDesignPattern() ?? throw new KeyNotFoundException($"The pattern {_idx} has no row.");

    /// <summary>
    /// Looks only at the set in use, so a pattern worn just in another set gives false.
    /// </summary>
    private bool IsWorn => PatternManager.Instance.GetWorn(Row.shape)?._idx == _idx;

    private DetailHeader Header => Node.Require<DetailHeader>("Header");

    public void InitPopup(EquipmentViewPattern view, long idx)
    {
        (_view, _idx) = (view, idx);
        _card = Header.ShowCard(parent => PatternCard.Add(parent, idx));
        Header.Show(Texts.Get(Row.name), Row.grade, Texts.Format(FitsText, Row.shape, Row.maxLevel));
        Node.Require<PriceButton>("LvUpBtn").OnPayHeld(LevelUp);
        UpdateView();
        UpdateGradeStat();
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            case "EquipBtn" when IsWorn:
                InstanceMsg.AddMsg(Texts.AlreadyInUse);
                return true;
            case "EquipBtn":
                // The shape is the place number: a pattern of shape 4 replaces whatever entry 3 of
                // the set holds.
                PatternManager.Instance.Wear(Row.shape, _idx);
                _view.UpdateView();
                return true;
            case "MergeLockBtn":
                WebConnector.Add<WWWLockPattern>().Send(req => req._data = Pattern, btn);
                return true;
            default:
                return false;
        }
    }

    public void EquipAck() => UpdateViewWith("Prefab_PatternEquip");

    public void LevelUpAck() => UpdateViewWith("Prefab_PatternLvUPEffect");

    public void MergeLockAck() => UpdateView();

    /// <summary>A tap that has waited for a merge may find the pattern used up.</summary>
    private void LevelUp(UIButton button)
    {
        if (PatternManager.Instance.GetData(_idx) is { } pattern)
        {
            WebConnector.Add<WWWLevelUpPattern>().Send(req => req._data = pattern, button);
        }
    }

    private void UpdateViewWith(string effect)
    {
        UpdateView();
        AnchoredEffect.Play(Header.Node.Require("EffectPosition"), effect);
    }

    private void UpdateView()
    {
        var level = Pattern._level;
        // Null at the grade's last level, or when the table has no row for the next one. With a
        // maxLevel of 20, level 19 gets the price of level 20, and level 20 gets null, which also
        // drops the comparison with the next level below.
        var price = PatternRules.GetLevelUpPrice(Pattern);
        _card.SetCard(Pattern);
        Header.ShowLevel(level, hasNext: price is not null);
        Node.Require<BonusLines>("EquipStat")
            .Show(Row.GetContentsFunction(level), price is null ? null : Row.GetContentsFunction(level + 1));
        Node.SetOn("MergeLockBtn", Pattern._isLock);
        Node.Require<WearButton>("EquipBtn").Show(IsWorn);

        var levelUp = Node.Require<PriceButton>("LvUpBtn");
        if (price is null)
        {
            levelUp.ShowMax();
        }
        else
        {
            levelUp.Show(price);
        }
    }

    private void UpdateGradeStat()
    {
        var grades = TableManager.Require<DesignPattern>().GetPatternGroupGrade(Row.patternGroup) ?? [];
        Node.Require<GradeStatList>("EquipGradeStat").Show([.. grades.Values.OrderBy(row => row.grade).Select(LineOf)]);
    }

    private GradeStatList.Line LineOf(DesignPattern.Data step)
    {
        var grade = TableManager.Require<DesignItemGrade>().Require(step.grade);
        // Steps up to the pattern's own grade pass true: at grade 3, steps 1 to 3 do and step 4
        // does not.
        return new(Texts.Get(grade._name), step._gradeContentsFunctionData, Row.grade >= step.grade, grade._textColor);
    }
}
