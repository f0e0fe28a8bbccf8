namespace Brimoth;

/// <summary>A player as others meet him in the fight against the world boss.</summary>
public sealed class ShadowUser
{
    public string _name = "";
    public int _characterId;
    public int _weaponItemId;
    public int _equippedLegendId;
    public int _weaponLegendId;

    /// <summary>Three ids: worn, weapon, weapon core.</summary>
    public string _legendIds = "";

    /// <summary>Up to six active ones, then up to four passive ones.</summary>
    public List<Skill> _skills = [];
    public float _attackDistance;
    public float _attackSpeed;
    public float _moveSpeed;
    public double _score;

    /// <summary>Seconds that the fight lasted.</summary>
    public float _deathTime;
    public int _prevRank;
    public int _battlePosition;
    public int _userId;
    public string _skillIds = "";
    public int _prevTotalCount;

    /// <summary>0 for none, also where another player's list is too short or unreadable.</summary>
    public int GetEquipLegend(DesignLegend.Data.Category category)
    {
        if (_legendIds.Length > 0)
        {
            var ids = _legendIds.Split(',', StringSplitOptions.RemoveEmptyEntries);
            return int.TryParse(ids.ElementAtOrDefault((int)category - 1), out var id) ? id : 0;
        }

        return category switch
        {
            DesignLegend.Data.Category.Normal => _equippedLegendId,
            DesignLegend.Data.Category.Weapon => _weaponLegendId,
            _ => 0,
        };
    }
}
