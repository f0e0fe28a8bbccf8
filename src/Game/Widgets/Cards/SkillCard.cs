/*
 * Draws a skill card and, without the detail flag, serves as a battle button that also counts down
 * its cool times. SetCard stores the skill with its two design rows, resets the cool times and
 * redraws through UpdateInfo and UpdateSubInfo. The per-frame update counts only when _isSubInfo
 * is false, a DesignSkill row exists and the battle is playing. To keep a running cool time across
 * a refill, read GetCoolTime before SetCard and pass it to SetCoolTimeBackUp afterwards.
 */
using Category = Brimoth.DesignCharacterSkill.Data.Category;

namespace Brimoth;

/// <summary>A skill with its level, fame and pieces. Without those details it is a button of the battle's skill bar.</summary>
public sealed partial class SkillCard : Card
{
    private Skill? _skill;
    private bool _isSubInfo = true;
    private DesignCharacterSkill.Data? _designCharacterSkill;
    private DesignSkill.Data? _designSkill;

    /// <summary>
    /// The hero whose bonuses go into both the shown level and the cool time. It is looked up on
    /// each use, so a change of hero counts from the next call.
    /// </summary>
    private static Character? BattleHero => PartyManager.Instance.GetCurrentPartyBattleCharacter();

    public static SkillCard Add(Node parent, Category category, int skillId, bool isSubInfo) =>
        Add(parent, category, OwnedOrFresh(skillId), isSubInfo);

    public static SkillCard Add(Node parent, Category category, Skill? skill, bool isSubInfo)
    {
        // The category picks the prefab and nothing else; it isn't stored.
        var card = Create<SkillCard>(parent, category == Category.Passive ? "Prefab_SkillPassiveCard" : "Prefab_SkillCard");
        card.SetCard(skill, isSubInfo);
        return card;
    }

    public void SetCard(int skillId, bool isSubInfo) => SetCard(OwnedOrFresh(skillId), isSubInfo);

    /// <summary>Ends both cool times. Null leaves an empty slot.</summary>
    public void SetCard(Skill? skill, bool isSubInfo)
    {
        _skill = skill;
        _isSubInfo = isSubInfo;
        _designCharacterSkill = skill?.GetDesignCharacterSkill();
        // This row feeds the cool time, while visibility hangs on _designCharacterSkill. Without
        // it the card can still show, but CalcCoolTime gives 0.
        _designSkill = skill?.GetDesignSkill();
        Node.SetActive("On", _designCharacterSkill is not null);
        Node.SetActive("Background", _designCharacterSkill is not null);
        ResetCoolTimes();
        UpdateInfo();
    }

    public void UpdateInfo()
    {
        if (_skill is null || _designCharacterSkill is not { } row)
        {
            return;
        }

        var grade = _skill.GetDesignSkillGrade();
        var frame = Node.Require<UISprite>("Background/BG");
        (frame.TopColor, frame.BottomColor) = (grade?._bgGradientTop, grade?._bgGradientBottom);
        Node.SetIcon("Background", row._background);
        Node.SetIcon("On/Count/Background", row._background);
        Node.SetIcon("On/Image", row._sprite);
        Node.SetText("On/Lv", LevelText(_skill));
        UpdateSubInfo();
    }

    public void UpdateSubInfo()
    {
        if (_skill is null || _designCharacterSkill is not { } row)
        {
            return;
        }

        var isOwned = SkillManager.Instance.IsHave(_skill._skillId);
        ShowBadges(_skill);
        // Undoes an earlier HideCount when details are on, so hide the count after the card is set
        // or updated.
        Node.SetActive("On/Count", _isSubInfo);
        Node.SetActive("On/SellLock", _isSubInfo && _skill._isLock);
        NotHave(!isOwned);
        // A battle button never gets the equip mark from here, even if the skill is equipped.
        Equip(_isSubInfo && SkillManager.Instance.IsEquip(_skill._skillId));
        if (isOwned)
        {
            // An owned skill counts towards its next fame step, any other towards the price in its
            // row.
            ShowPiecesAfter(_skill.GetDesignSkillFameUp());
        }
        else
        {
            ShowPieces(row._needItem, NotOwned);
        }
    }

    public Skill? GetSkill() => _skill;

    public DesignCharacterSkill.Data? GetDesignCharacterSkill() => _designCharacterSkill;

    public void NotHave(bool isNotHave)
    {
        Node.SetActive("On/NotHave", isNotHave);

        // Only the label is switched, so that a level hidden by HideLevel stays hidden.
        Node.Require<UILabel>("On/Lv").Enabled = !isNotHave;
    }

    public void Equip(bool isEquip) => Node.SetActive("On/Equip", isEquip);

    public void SetNew(bool isNew) => Node.SetActive("On/New", isNew);

    public void SetAuto(bool isAuto) => Node.SetActive("On/Auto", isAuto);

    public void HideCount() => Node.SetActive("On/Count", false);

    public void HideLevel() => Node.SetActive("On/Lv", false);

    /// <summary>
    /// SetCard switches this node by whether there is a skill, so call this afterwards.
    /// </summary>
    public void SetBackground(bool isShow) => Node.SetActive("Background", isShow);

    /// <summary>Leaves presses to the button that the card lies on.</summary>
    public void IgnorePresses() => Node.Require<Collider>().Enabled = false;

    public UISprite GetRenderTarget() => Node.Require<UISprite>("On/Image");

    /// <summary>Id 0 is the empty slot of a preset.</summary>
    private static Skill? OwnedOrFresh(int skillId) => skillId == 0 ? null : SkillManager.Instance.GetOwnedOrFresh(skillId);

    /// <summary>
    /// Bonus levels stand apart in green: level 10 with a total of 13 gives "Lv.10", then "+3"
    /// between the colour codes. With a total of 10 or less, only the total is shown.
    /// </summary>
    private static string LevelText(Skill skill)
    {
        var total = Num.ToInt(ContentsFunction.GetValue((int)FunctionType.Skill_Level, skill._level, BattleHero, skill._skillId));
        return total > skill._level ? $"Lv.{skill._level}[00FF00]+{total - skill._level}[-]" : $"Lv.{total}";
    }

    private void ShowBadges(Skill skill)
    {
        // The badges exclude each other. Fame 5 with evolution 0 gives fame 5 and limit break 0;
        // fame 5 with evolution 2 gives 0 and 2. Without details, or at fame 0, both are 0.
        var (fame, limitBreak) = _isSubInfo && skill._fame > 0 ? (skill._fame, skill._evolution) : default;
        ShowBadge("On/Fame", limitBreak > 0 ? 0 : fame, skill.GetDesignSkillFame()?._sprite);
        ShowBadge("On/LimitBreak", limitBreak, TableManager.Get<DesignSkillLimitBreak>()?.GetData(limitBreak)?._sprite);
    }
}
