using System.Numerics;

namespace Brimoth;

/// <summary>A place on the field where enemies appear. It keeps those that it has sent until they die.</summary>
public abstract class EnemySpawner : Component
{
    private long _createNum = 1;

    protected BattleData _battleData { get; private set; } = null!;

    /// <summary>The stage whose monsters it sends.</summary>
    protected DesignStage.Data _designStage { get; private set; } = null!;

    protected List<BattleObjectHero> _summonList { get; } = [];

    /// <summary>Its units carry this number.</summary>
    public int _respawnIndex { get; private set; }

    public void Bind(BattleData battleData, DesignStage.Data designStage, int respawnIndex) =>
        (_battleData, _designStage, _respawnIndex) = (battleData, designStage, respawnIndex);

    /// <summary>Those who can be fought.</summary>
    public IEnumerable<BattleObjectBase> Living =>
        _summonList.Where(static unit => !unit._isDeath && !unit.IsArriving && unit.PathWalk is not { HasEntered: false });

    public void Remove(BattleObjectHero unit)
    {
        if (_summonList.Remove(unit))
        {
            OnRemoved();
        }
    }

    /// <summary>One of its units has died.</summary>
    protected abstract void OnRemoved();

    protected static List<DesignCharacterGroup.Data> Members(int group) => TableManager.Require<DesignCharacterGroup>().GetData(group) ?? [];

    protected BattleObjectHero Summon(DesignCharacterGroup.Data row)
    {
        var monster = _battleData._battleRespawnManager.GetCharacter(row, _designStage);
        return Summon(monster, new Vector3(row._positionX, row._positionY, 0), isBoss: false);
    }

    protected BattleObjectHero Summon(Character monster, Vector3 offset, bool isBoss)
    {
        var unit = _battleData._heroPool.FindPool(monster._designId).Join(_battleData, _respawnIndex, _createNum++, isBoss: isBoss);
        unit.Init(monster, Node.Position + offset, _battleData._renderTarget, 0, isSkillSummon: false, isPetSummon: false);
        _summonList.Add(unit);
        _battleData._battleRespawnManager.EnemyCame();
        return unit;
    }
}
