/*
 * Runs the skill bar of a battle. Init builds a card for each child of "Grid" and connects taps,
 * swipes and preset buttons, so it must come before the first frame. Choosing a preset goes
 * through SelectSkillSlot, which stores its number and has UpdateSkillInfo refill the cards. Each
 * frame lets SkillCaster run its timers first, then tries the automatic cards, then refreshes the
 * mana display when that is due. SkillCaster decides whether a skill may fire, SkillAutoSwitch
 * which cards are automatic.
 */
using System.Globalization;
using Category = Brimoth.DesignCharacterSkill.Data.Category;

namespace Brimoth;

/// <summary>The skill bar: the cards of the chosen preset, which fire on a tap or by themselves.</summary>
public sealed class BattleCharacterSkill : Component
{
    public const int SlotsPerPage = 5;
    private const float ManaSeconds = 0.2f;

    private readonly List<SkillCard> _skillCard = [];
    private BattleData _battleData = null!;
    private SkillCaster _caster = null!;
    private SkillAutoSwitch _auto = null!;
    private RadioGroup _skillFilter = null!;
    private ClipPlayer _skillFilterAnimation = null!;
    private int _curSkillSlot = 1;
    private float _manaTime;

    /// <summary>A battle begins with every skill ready; a later change of the preset costs the full cool times.</summary>
    private bool _firstBackUpCoolTime = true;

    /// <summary>There are skills, in the bar or left out of it, all are ready, and none fires by itself.</summary>
    public bool IsIdle => !Skills.IsAnyAuto && Skills.GetSkillList().Count > 0
        && _skillCard.TrueForAll(static card => !card.IsCoolTime());

    private static SkillManager Skills => SkillManager.Instance;

    /// <param name="bar">The node "Skill" of the top bar.</param>
    public void Init(BattleData battleData, Node bar)
    {
        _battleData = battleData;
        _curSkillSlot = Skills.GetSkillSlot();
        // The list is still empty here. SkillCaster and SkillAutoSwitch hold this same list
        // object, so they see the cards added below.
        _caster = new(battleData, _skillCard);
        _auto = new(bar.Require("Auto"), _skillCard);
        bar.OnClick("Auto", UseAuto);
        foreach (var holder in bar.Require("Grid").Children)
        {
            AddCard(holder);
        }

        InitSlotFilter(bar.Require("SlotFilter"));
    }

    /// <summary>Refills the cards from the preset.</summary>
    /// <param name="backUpCoolTime">Skills that stay on the bar keep what is left of their cool time.</param>
    public void UpdateSkillInfo(bool backUpCoolTime)
    {
        var coolTimes = new Dictionary<int, float>();
        foreach (var card in _skillCard)
        {
            if (backUpCoolTime && card.GetSkill() is { } shown)
            {
                // Kept by skill id and not by card, so the rest follows a skill to another place.
                // It must be read before SetCard puts in the new skill.
                coolTimes[shown._skillId] = card.GetCoolTime();
            }
        }

        // A missing preset counts as an empty one. A card beyond the end of the ids looks up 0; a
        // null result hides the card.
        var skillIds = Skills.GetSkillEquip(Category.Active, _curSkillSlot)?._skillIds ?? [];
        foreach (var (index, card) in _skillCard.Index())
        {
            var skill = Skills.GetSkill(skillIds.ElementAtOrDefault(index));
            card.Node.SetActive(skill is not null);
            card.SetCard(skill, isSubInfo: false);
            // Skipped on the first fill, so a battle opens with ready cards. Later, a skill saved
            // with 3 seconds left goes on with 3; one with nothing saved gets its full cool time.
            if (skill is not null && !_firstBackUpCoolTime)
            {
                card.SetCoolTimeBackUp(coolTimes.TryGetValue(skill._skillId, out var left) ? left : card.CalcCoolTime());
            }
        }

        _auto.UpdateSkillAutoSetting(_curSkillSlot);
    }

    /// <summary>If that skill is cooling, it starts over at the next refill.</summary>
    public void SetChangeCharacterSkillCoolTime(int skillId)
    {
        if (_skillCard.Find(card => card.GetSkill()?._skillId == skillId) is { } found && found.IsCoolTime())
        {
            found.SetChangeCoolTime();
        }
    }

    public void UseAuto() => _auto.Toggle(_curSkillSlot);

    protected override void OnUpdate()
    {
        BattleRecordManager.Instance._damageRecord.AddTime(Time.Delta);
        _caster.Update(Time.Delta);
        UpdateAutoSkill();
        UpdateMana();
    }

    private void UpdateMana()
    {
        _manaTime -= Time.Delta;
        if (_manaTime <= 0)
        {
            // Time beyond the end isn't carried over: with frames of 0.15 seconds the display is
            // refreshed at every second frame, 0.3 seconds apart.
            _manaTime = ManaSeconds;
            foreach (var card in _skillCard)
            {
                card.ShowMana(_caster.HasMana(card));
            }
        }
    }

    private void UpdateAutoSkill()
    {
        for (var i = 0; i < _skillCard.Count; i++)
        {
            // Lower places go first, and a cast starts the global cool time on all cards before
            // the next is checked. The refusal from TryCast is dropped, so automatic cards show no
            // toast.
            if (Skills.IsAutoSetting(_curSkillSlot, i) && !_skillCard[i].IsCoolTimeAndGlobalCoolTime())
            {
                _caster.TryCast(_skillCard[i]);
            }
        }
    }

    private void AddCard(Node holder)
    {
        var index = _skillCard.Count;
        var card = SkillCard.Add(holder.Require("Card"), Category.Active, skill: null, isSubInfo: false);
        card.Node.Name = index.ToString(CultureInfo.InvariantCulture);
        card.SetBattleData(_battleData);
        card.Node.OnClick("", () => _caster.ActionSkill(card));
        // The local index stays with this card, while _curSkillSlot is read at the time of the
        // swipe, so one handler serves whichever preset is chosen.
        card.Node.Add<VerticalSwipe>().Moved = distance => _auto.onDragSkillCard(_curSkillSlot, index, distance);
        card.Node.SetActive(false);
        _skillCard.Add(card);
    }

    private void InitSlotFilter(Node filter)
    {
        _skillFilterAnimation = filter.Require<ClipPlayer>();
        _skillFilter = filter.RequireBelow("Grid").GetOrAdd<RadioGroup>();
        // The group counts from 0, so preset 6 goes in as 5, but SelectSkillSlot reads the number
        // from 1 as text.
        _skillFilter.Init(_curSkillSlot - 1, SelectSkillSlot, isImmediate: false, defaultSelect: true);
        filter.OnClick("SlotChange", ChangeSlot);
        if (_curSkillSlot > SlotsPerPage)
        {
            FilterSlotChange(isSecond: true);
        }
    }

    /// <summary>Turns to the other page of presets and chooses its first.</summary>
    private void ChangeSlot()
    {
        var toSecond = _curSkillSlot <= SlotsPerPage;
        FilterSlotChange(toSecond);
        _skillFilter.ManualSelect($"{(toSecond ? SlotsPerPage + 1 : 1)}", isImmediate: false);
    }

    private void FilterSlotChange(bool isSecond) =>
        _skillFilterAnimation.Play(isSecond ? "Ani_SkillSlot_6to10_On" : "Ani_SkillSlot_1to5_On");

    private void SelectSkillSlot(string select)
    {
        _curSkillSlot = int.Parse(select, CultureInfo.InvariantCulture);
        Skills.SetSkillSlot(_curSkillSlot);
        if (_battleData._designWorld.IsNormalWorld())
        {
            Skills.SaveSkillSlotWorld(_battleData._designWorld);
        }

        BattleRecordManager.Instance._damageRecord.ChangeSlot();
        UpdateSkillInfo(backUpCoolTime: false);
        // Cleared only after the refill above, which would otherwise set full cool times. The
        // cards then get just the short global one.
        if (_firstBackUpCoolTime)
        {
            _firstBackUpCoolTime = false;
            _caster.StartGlobalCoolTime();
        }
    }
}
