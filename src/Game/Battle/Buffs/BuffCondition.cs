using System.Globalization;
using BuffType = Brimoth.DesignBuff.Data.BuffType;
using Kind = Brimoth.DesignSkillFunction.Data.FunctionType;

namespace Brimoth;

/// <summary>The buffs of a unit: their time, their ticks and their effects. Of each kind only the strongest counts.</summary>
public sealed partial class BuffCondition : Component
{
    public const int AnyAttribute = -1;

    /// <summary>The value of an immunity to every skill.</summary>
    private const int AllAttributes = 0;

    private readonly List<BuffData> _buffList = [];
    private readonly List<BuffData> _removeList = [];
    private readonly List<int> _actionEffectList = [];
    private BattleObjectBase _battleObjectBase = null!;

    public static BuffCondition Get(BattleObjectBase unit)
    {
        var buffs = unit.Node.GetOrAdd<BuffCondition>();
        buffs._battleObjectBase = unit;
        buffs._buffList.Clear();
        return buffs;
    }

    /// <summary>A function never stacks with itself: the new buff replaces the old.</summary>
    public void AddBuff(BuffData data)
    {
        // The shared effect stays as it is, where adding after removing would restart it.
        _removeList.Clear();
        _removeList.AddRange(_buffList.Where(buff => buff._designSkillFunction._id == data._designSkillFunction._id));
        _buffList.Add(data);
        PlayEffect(data._designSkillFunction._damageEffect);
        RemoveBuff(_removeList);
    }

    /// <summary>Takes away the buffs that the remover lists or, without a list, all of its type.</summary>
    public void RemoveBuff(DesignSkillFunction.Data remover)
    {
        _removeList.Clear();
        _removeList.AddRange(_buffList.Where(buff => buff._designBuff is { } row && Removes(remover, row)));
        RemoveBuff(_removeList);
        PlayEffect(remover._damageEffect);
    }

    public void RemoveBuff(List<BuffData> removeList)
    {
        foreach (var buff in removeList)
        {
            _buffList.Remove(buff);
        }

        foreach (var buff in removeList)
        {
            if (buff.Effect > 0 && !ShowsEffect(buff.Effect))
            {
                _battleObjectBase.RemoveBuffEffect(EffectName(buff.Effect));
            }
        }

        UpdateBuff();
    }

    public bool IsBuff(Kind kind) => GetBuffData(kind, AnyAttribute) is not null;

    /// <summary>The buff of a kind that counts: the strongest.</summary>
    public BuffData? GetBuffData(Kind kind, int attribute)
    {
        BuffData? strongest = null;
        foreach (var buff in _buffList)
        {
            if (buff.Kind == kind && buff.AppliesTo(attribute) && (strongest is null || buff.IsStrongerThan(strongest)))
            {
                strongest = buff;
            }
        }

        return strongest;
    }

    /// <summary>0 without such a buff.</summary>
    public double GetBuffValue(Kind kind, int attribute) => GetBuffData(kind, attribute)?._value ?? 0;

    /// <summary>Gives the buff that counts in a blow or a cast, and plays its action effect.</summary>
    public BuffData? UseBuff(Kind kind, int attribute)
    {
        var strongest = GetBuffData(kind, attribute);
        PlayEffect(strongest?._designSkillFunction._actionEffect ?? 0);
        return strongest;
    }

    /// <summary>
    /// Gives the immunity that repels a skill of the attribute. All immunities play their action effects, the same one only once.
    /// </summary>
    public BuffData? UseImmunity(int attribute)
    {
        BuffData? repelling = null;
        _actionEffectList.Clear();
        foreach (var buff in _buffList)
        {
            if (buff.Kind != Kind.Attribute_Immune)
            {
                continue;
            }

            repelling ??= Num.ToInt(buff._value) is var immuneTo && (immuneTo == attribute || immuneTo == AllAttributes) ? buff : null;
            var effect = buff._designSkillFunction._actionEffect;
            if (!_actionEffectList.Contains(effect))
            {
                _actionEffectList.Add(effect);
                PlayEffect(effect);
            }
        }

        return repelling;
    }

    public int GetBuffCount(BuffType buffType)
    {
        // Pets that wait for something to do ask every unit in each frame: a lambda would allocate.
        var count = 0;
        foreach (var buff in _buffList)
        {
            count += buff._designBuff?._buffType == buffType ? 1 : 0;
        }

        return count;
    }

    public int GetBuffCount(List<int> buffSkillIds)
    {
        var count = 0;
        foreach (var buff in _buffList)
        {
            count += buff._designBuff is { } row && buffSkillIds.Contains(row._id) ? 1 : 0;
        }

        return count;
    }

    public IReadOnlyList<BuffData> GetBuffList() => _buffList;

    /// <summary>A summon starts with its summoner's buffs, but for those that tick and those meant for the summoner alone.</summary>
    public void CopySummonUserBuff(BattleObjectHero target) => _buffList.AddRange(target._buffCondition._buffList
        .Where(buff => !buff.IsTicking && buff._designBuff?._applySummon != false).Select(buff => buff.Copy()));

    /// <summary>Shows the lasting effects of the running buffs.</summary>
    public void UpdateBuff()
    {
        ShowStatus(Kind.Burn, BattleObjectBase._burnEffectId, "Burn");
        ShowStatus(Kind.Poison, BattleObjectBase._poisonEffectId, "Poison");
        foreach (var buff in _buffList)
        {
            if (buff.Effect > 0 && !_battleObjectBase._isDeath)
            {
                _battleObjectBase.AddBuffEffect(buff.Effect, EffectName(buff.Effect));
            }
        }
    }

    protected override void OnUpdate()
    {
        if (_buffList.Count == 0 || !_battleObjectBase.IsFighting)
        {
            return;
        }

        // Heals come first: one that is due in the same frame as a deadly tick saves the unit.
        _removeList.Clear();
        Advance(damaging: false);
        Advance(damaging: true);
        if (_removeList.Count > 0)
        {
            RemoveBuff(_removeList);
        }
    }

    private void Advance(bool damaging)
    {
        foreach (var buff in _buffList)
        {
            if ((buff._buffDotData is not null) == damaging && !_battleObjectBase._isDeath && CountDown(buff))
            {
                _removeList.Add(buff);
            }
        }
    }

    /// <summary>Advances a buff by one frame and applies a due tick. True when the buff has expired.</summary>
    private bool CountDown(BuffData buff)
    {
        buff._curTime -= Time.Delta;
        var isDue = buff._curTime <= Countdown.RoundingError;
        if (!isDue || !buff.IsTicking)
        {
            return isDue;
        }

        Tick(buff, _battleObjectBase);
        buff._curTime += buff._maxTime;
        return --buff._count <= 0;
    }

    private static void Tick(BuffData buff, BattleObjectBase unit)
    {
        var function = buff._designSkillFunction;
        if (buff._buffDotData is { } dot)
        {
            var critical = dot._criticalTiers.Roll(Util.RandomSeed);
            unit.Damage(new()
            {
                SkillId = buff._designSkill._id,
                Function = function,
                IsFromShadow = dot._isShadowUser,
                Attack = dot.GetDamage(critical),
                Critical = critical,
                Effect = function._damageEffect,
                IsLeft = !unit._isUser,
            });
        }
        else if (buff.Kind == Kind.HP_Dot_Heal)
        {
            unit.HPHeal(unit._hpMax * buff._value, function);
        }
        else
        {
            unit.MPHeal(unit._mpMax * buff._value, function);
        }
    }

    private static bool Removes(DesignSkillFunction.Data remover, DesignBuff.Data row) => remover._functionType switch
    {
        _ when remover._convertBuffValues.Count > 0 => remover._convertBuffValues.Contains(row._id),
        Kind.Buff_Remover => row._buffType == BuffType.Buff,
        Kind.Debuff_Remover => row._buffType == BuffType.DeBuff,
        _ => false,
    };

    private bool ShowsEffect(int effect) => _buffList.Exists(buff => buff.Effect == effect);

    private void ShowStatus(Kind kind, int effect, string name)
    {
        if (IsBuff(kind) && !_battleObjectBase._isDeath)
        {
            _battleObjectBase.AddBuffEffect(effect, name);
        }
        else
        {
            _battleObjectBase.RemoveBuffEffect(name);
        }
    }

    private void PlayEffect(int effect)
    {
        if (effect > 0)
        {
            _battleObjectBase.AddEffect(effect, _battleObjectBase.GetSelfHitOffset());
        }
    }

    private static string EffectName(int effect) => effect.ToString(CultureInfo.InvariantCulture);
}
