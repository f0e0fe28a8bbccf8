using System.Numerics;

namespace Brimoth;

/// <summary>The damage of the last minute, for each skill of the active preset.</summary>
public sealed class BattleDamageRecord : BattleWindowRecord
{
    /// <summary>Stands for all other damage: the normal attack, passive skills, pets.</summary>
    public const int OtherDamage = 0;

    private readonly OrderedDictionary<int, BattleRecordData> _dataList = new() { [OtherDamage] = new() };

    /// <summary>The skills have changed since the panel made its rows.</summary>
    public bool _isChangeSlot;

    /// <summary>The equip request that is under way changes the active preset.</summary>
    public bool _isEquipChange;

    public IEnumerable<(int SkillId, BigInteger Damage)> _damages => _dataList.Select(static pair => (pair.Key, pair.Value.Sum));

    public BigInteger _maxValue => _dataList.Values.Max(static data => data.Sum);

    public void AddDamage(int skillId, double damage)
    {
        if (double.IsFinite(damage))
        {
            (_dataList.GetValueOrDefault(skillId) ?? _dataList[OtherDamage]).AddRecord(new BigInteger(damage));
        }
    }

    /// <summary>Begins again with the skills of the active preset.</summary>
    public void ChangeSlot()
    {
        var skills = SkillManager.Instance;
        var equipped = skills.GetSkillEquip(DesignCharacterSkill.Data.Category.Active, skills.GetSkillSlot())?._skillIds ?? [];
        _dataList.Clear();
        foreach (var skillId in equipped.Where(id => skills.GetSkill(id) is not null).Prepend(OtherDamage))
        {
            _dataList[skillId] = new();
        }

        (_isChangeSlot, _isEquipChange) = (true, false);
        Restart();
    }

    public void EquipChange()
    {
        if (_isEquipChange)
        {
            ChangeSlot();
        }
    }

    protected override void Calc()
    {
        foreach (var data in _dataList.Values)
        {
            data.Calc();
        }
    }
}
