using Kind = Brimoth.DesignSkillFunction.Data.FunctionType;

namespace Brimoth;

/// <summary>Lets the hero use the skill of a card, when he has the mana, the card is ready and a target is in reach.</summary>
internal sealed class SkillCaster(BattleData battle, List<SkillCard> cards)
{
    private const int NoManaText = 46121;
    private const int CoolingText = 46088;
    private const int NoTargetText = 46100;

    private readonly List<SkillCondition.SkillConditionData> _skillConditionData = [new()];

    /// <summary>Seconds until a cool time may be skipped again.</summary>
    private float _flashingWait;

    /// <summary>Pressed in the short pause that follows each skill: no number counts that down, so the press waits for its end.</summary>
    private SkillCard? _pressed;

    /// <summary>The hero, while he is free to act.</summary>
    private BattleObjectHero? Hero => battle is { IsPlaying: true, User: { CanCast: true } hero } ? hero : null;

    public void Update(float deltaTime)
    {
        if (battle is { IsPlaying: true, User: not null })
        {
            _flashingWait = MathF.Max(_flashingWait - deltaTime, 0);
        }

        if (_pressed is { } card && !IsBetweenSkills(card))
        {
            ActionSkill(card);
        }
    }

    /// <summary>A tap on a card: a refusal is shown as a toast.</summary>
    public void ActionSkill(SkillCard card)
    {
        _pressed = HasMana(card) && IsBetweenSkills(card) ? card : null;
        if (_pressed is null && TryCast(card) is { } refusal)
        {
            InstanceMsg.AddMsg(refusal);
        }
    }

    public bool HasMana(SkillCard card) =>
        battle.User is not { } hero || card.GetSkill() is not { } skill || skill.GetDesignSkill() is not { } row
        || hero._mp >= GetNeedMP(hero, skill, row);

    /// <summary>Gives the text that says why the skill didn't fire; null when it did, and when the hero can't act at all.</summary>
    public int? TryCast(SkillCard card)
    {
        if (Hero is not { } hero || card.GetSkill() is not { } skill || skill.GetDesignSkill() is not { } row)
        {
            return null;
        }

        var mana = GetNeedMP(hero, skill, row);
        if (hero._mp < mana)
        {
            return NoManaText;
        }

        if (card.IsCoolTimeAndGlobalCoolTime())
        {
            return CoolingText;
        }

        var use = _skillConditionData[0];
        use._designSkill = row;
        use._baseSkillLevel = skill._level;
        use._contentsSkillLevel = Num.ToInt(hero.SkillStat(FunctionType.Skill_Level, skill._level, row));
        if (!hero.HasTarget(use))
        {
            return NoTargetText;
        }

        Cast(hero, card, mana);
        return null;
    }

    public void StartGlobalCoolTime()
    {
        foreach (var card in cards)
        {
            card.SetGlobalCoolTime(battle.User);
        }
    }

    private static bool IsBetweenSkills(SkillCard card) => !card.IsCoolTime() && card.IsCoolTimeAndGlobalCoolTime();

    private void Cast(BattleObjectHero hero, SkillCard card, int mana)
    {
        hero.UseSkill(_skillConditionData);
        hero._mp -= mana;
        hero.UpdateHP();
        if (card.GetDesignCharacterSkill() is { _isFlashing: true } && RollsFlash(hero))
        {
            hero.SetFlashingCoolDown();
            _flashingWait = battle._battleCalcData.Settings._flashingCoolDown;
        }
        else
        {
            card.SetCoolTime();
        }

        StartGlobalCoolTime();
        var attribute = _skillConditionData[0]._designSkill._attribute;
        hero.UseBuff(Kind.Use_MP_Buff, attribute);
        hero.UseBuff(Kind.Skill_CoolTime_Buff, attribute);
        hero.UseBuff(Kind.Skill_GlobalCoolTime_Buff, attribute);
        MissionProgressManager.Instance.AddMissionProgress(DesignCriteria.Data.TYPE.Skill_Use, 1);
    }

    /// <summary>Rolls the chance that the skill's cool time is skipped.</summary>
    private bool RollsFlash(BattleObjectHero hero)
    {
        var percentage = ContentsFunction.GetValue((int)FunctionType.flashingCoolDown, 0, hero._character) * 100;
        return _flashingWait <= 0 && percentage > 0 && Util.RandomSeed() / 100f <= percentage;
    }

    private static int GetNeedMP(BattleObjectHero hero, Skill skill, DesignSkill.Data row)
    {
        var need = hero.SkillStat(FunctionType.Skill_NeedMP, row._needMP + (skill.GetDesignSkillFameUp()?._plusNeedMp ?? 0), row);
        return Num.ToInt(Num.ToInt(need) * hero.GetBuffData(Kind.Use_MP_Buff, row._attribute).Factor);
    }
}
