using System.Numerics;
using RespawnType = Brimoth.DesignStage.Data.RespawnType;

namespace Brimoth;

/// <summary>
/// A respawn point. It spawns a group of monsters, and the next one some seconds after that group died or, on a continual
/// stage, after it spawned. A boss point spawns its boss once.
/// </summary>
public sealed class BattleRespawn : EnemySpawner
{
    private readonly Queue<DesignCharacterGroup.Data> _summonWaitList = new();
    private bool _isBoss;

    /// <summary>Seconds until the next monster of the waiting group.</summary>
    private float _summonWaitTime;

    /// <summary>Seconds until the next group; 0 while none is due.</summary>
    private float _respawnTime;

    private int RespawnDelay => _designStage._respawnTime is [var delay, ..] ? delay : 0;

    /// <summary>The first points are filled at once; each further one comes a second later than the one before.</summary>
    public void Init()
    {
        _respawnTime = Math.Max(0, _respawnIndex - _designStage._defaultGroupCount);
        if (_respawnTime == 0)
        {
            Respawn(immediate: true);
        }
    }

    public void InitBoss()
    {
        _isBoss = true;
        BossSummon();
    }

    /// <summary>Does nothing at a normal point, or while the boss lives.</summary>
    public void BossSummon()
    {
        if (!_isBoss || _summonList.Count > 0 || !_battleData.IsEnemySummon())
        {
            return;
        }

        var boss = new Character
        {
            _designId = _designStage._bossCharacterId,
            _count = 1,
            _level = _designStage._enemyPlusLevel + 1,
            _isUser = false,
        };
        boss._addSkills.AddRange(_designStage._addSkillId);
        Summon(boss, Vector3.Zero, isBoss: true);
    }

    public void ResetRespawnTime()
    {
        if (!_isBoss && _designStage._respawnType == RespawnType.Normal && _summonList.Count == 0 && RespawnDelay > 0)
        {
            _respawnTime = RespawnDelay;
        }
    }

    /// <summary>Those of the group who are idle turn on the attacker.</summary>
    public void Counterattack(BattleObjectBase target)
    {
        foreach (var unit in _summonList)
        {
            if (!unit._isDeath && unit.GetTarget() is null)
            {
                unit.SetTarget(target);
                unit.ShowExclamationMark();
            }
        }
    }

    protected override void OnRemoved() => ResetRespawnTime();

    protected override void OnUpdate()
    {
        if (!_battleData.IsPlaying || _battleData._fieldBossKill)
        {
            return;
        }

        if (_respawnTime > 0 && (_respawnTime -= Time.Delta) <= 0)
        {
            _respawnTime = 0;
            Respawn(immediate: false);
        }

        if (_summonWaitList.Count > 0 && (_summonWaitTime -= Time.Delta) <= 0)
        {
            SummonNext();
        }
    }

    private void Respawn(bool immediate)
    {
        _summonWaitList.Clear();
        var group = _designStage._respawnCharacterGroup[Util.getRandomSeedValue(_designStage._respawnCharacterGroupSeed)];
        foreach (var row in Members(group))
        {
            _summonWaitList.Enqueue(row);
        }

        _summonWaitTime = _designStage._groupAddTime;
        while (immediate && _summonWaitList.Count > 0)
        {
            SummonNext();
        }

        if (_designStage._respawnType == RespawnType.Continual_Respawn)
        {
            _respawnTime = RespawnDelay;
        }
    }

    /// <summary>A monster for which there is no room is dropped.</summary>
    private void SummonNext()
    {
        var row = _summonWaitList.Dequeue();
        _summonWaitTime = _designStage._groupAddTime;
        if (_battleData.IsEnemySummon())
        {
            Summon(row);
        }
    }
}
