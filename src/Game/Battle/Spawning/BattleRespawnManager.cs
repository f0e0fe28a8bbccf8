using System.Collections.Immutable;
using System.Numerics;

namespace Brimoth;

/// <summary>The respawn points and wave spawners of a battle, and through them its living enemies.</summary>
public sealed class BattleRespawnManager(BattleData battleData)
{
    private readonly List<EnemySpawner> _spawners = [];

    /// <summary>By stage too: a later wave may send the same group at a higher level.</summary>
    private readonly Dictionary<(int StageId, int RowId), Character> _characterPool = [];

    private ImmutableArray<BattleObjectBase> _enemyList = [];
    private bool _hasNewEnemy;

    public void Init()
    {
        if (battleData.Rules.Mode == WorldRules.ModeKind.Waves)
        {
            return;
        }

        var stage = battleData._designStage;
        foreach (var position in Positions(stage._respawnPositionType))
        {
            Add<BattleRespawn>(position, stage, _spawners.Count + 1).Init();
        }

        foreach (var position in Positions(stage._bossRespawnPositionType))
        {
            Add<BattleRespawn>(position, stage, _spawners.Count + 1).InitBoss();
        }
    }

    /// <summary>Starts a wave at the stage's one respawn position.</summary>
    public void AddPattern(DesignStage.Data wave, BattlePatternPath path, Action<DesignStage.Data> cleared) =>
        Add<BattleRespawnPattern>(Positions(wave._respawnPositionType)[0], wave, wave._id).Init(path, cleared);

    /// <summary>One record serves all spawns of a group's row.</summary>
    public Character GetCharacter(DesignCharacterGroup.Data row, DesignStage.Data stage)
    {
        if (!_characterPool.TryGetValue((stage._id, row._id), out var monster))
        {
            _characterPool[(stage._id, row._id)] = monster = row.GetCharacter(stage);
        }

        return monster;
    }

    /// <inheritdoc cref="BattleData.GetEnemyList"/>
    public ImmutableArray<BattleObjectBase> GetEnemyList()
    {
        if (_hasNewEnemy || _enemyList.Any(static enemy => enemy._isDeath))
        {
            _hasNewEnemy = false;
            _enemyList = [.. _spawners.SelectMany(static spawner => spawner.Living)];
        }

        return _enemyList;
    }

    /// <summary>A spawner has sent a unit, or one has come into the picture or down from the sky.</summary>
    public void EnemyCame() => _hasNewEnemy = true;

    public void Remove(BattleObjectHero unit) => FindRespawn(unit._respawnIndex)?.Remove(unit);

    /// <summary>The crowd leaves the field to a boss who has returned.</summary>
    public void BeginDuel()
    {
        foreach (var point in _spawners.OfType<BattleRespawn>())
        {
            point.BeginDuel();
        }
    }

    /// <summary>The hero or the boss has fallen: the crowd comes back.</summary>
    public void RespawnReset()
    {
        foreach (var point in _spawners.OfType<BattleRespawn>())
        {
            point.EndDuel();
        }
    }

    public void DismissBosses()
    {
        foreach (var point in _spawners.OfType<BattleRespawn>())
        {
            point.DismissBoss();
        }
    }

    public void RespawnBosses()
    {
        foreach (var point in _spawners.OfType<BattleRespawn>())
        {
            point.BossSummon();
        }
    }

    public void EnemyCounterattack(BattleObjectBase? target, int respawnIndex)
    {
        if (target is not null)
        {
            (FindRespawn(respawnIndex) as BattleRespawn)?.Counterattack(target);
        }
    }

    private static List<DesignRespawnPosition.Data> Positions(int type) => TableManager.Require<DesignRespawnPosition>().Find(type) ?? [];

    private EnemySpawner? FindRespawn(int respawnIndex)
    {
        foreach (var spawner in _spawners)
        {
            if (spawner._respawnIndex == respawnIndex)
            {
                return spawner;
            }
        }

        return null;
    }

    private T Add<T>(DesignRespawnPosition.Data position, DesignStage.Data stage, int respawnIndex) where T : EnemySpawner, new()
    {
        var node = battleData._battleZoneRoot.AddChild($"Respawn_{respawnIndex}");
        node.Position = new Vector3(position._positionX, position._positionY, 0);
        var spawner = node.Add<T>();
        spawner.Bind(battleData, stage, respawnIndex);
        _spawners.Add(spawner);
        return spawner;
    }
}
