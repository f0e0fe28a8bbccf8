using System.Numerics;
using RespawnType = Brimoth.DesignStage.Data.RespawnType;

namespace Brimoth;

/// <summary>
/// A respawn point. It spawns a group of monsters, and the next one some seconds after that group died or, on a continual
/// stage, after it spawned. A boss point spawns its boss once. On the road the crowd leaves the hero alone with the boss for a while;
/// where he was beaten before, the crowd comes first.
/// </summary>
public sealed class BattleRespawn : EnemySpawner
{
    /// <summary>
    /// The first monsters are there at once, but come into sight within a second: those nearer to the hero than this first, and then the
    /// others, so many steps a second.
    /// </summary>
    private const float NearDistance = 240;
    private const float SightSpeed = 140;

    private readonly Queue<DesignCharacterGroup.Data> _summonWaitList = new();
    private bool _isBoss;

    /// <summary>Seconds until the next monster of the waiting group.</summary>
    private float _summonWaitTime;

    /// <summary>Seconds until the next group; 0 while none is due.</summary>
    private float _respawnTime;

    /// <summary>Seconds for which the crowd still leaves the hero alone with a boss.</summary>
    private float _duelTime;

    private int RespawnDelay => _designStage._respawnTime is [var delay, ..] ? delay : 0;

    /// <summary>A number below 0 of groups that come at once stands for the length of a duel.</summary>
    private int DuelSeconds => Math.Max(0, -_designStage._defaultGroupCount);

    /// <summary>The first points are filled at once; each further one comes a second later than the one before.</summary>
    public void Init()
    {
        var (duel, firstPoints) = _battleData.IsBossBeaten ? (0, 1) : (DuelSeconds, Math.Max(0, _designStage._defaultGroupCount));
        _duelTime = duel;
        _respawnTime = Math.Max(0, _respawnIndex - firstPoints);
        if (_respawnTime == 0)
        {
            Respawn(immediate: true);
        }
    }

    public void InitBoss()
    {
        _isBoss = true;
        if (_battleData.IsBossBeaten)
        {
            _respawnTime = DuelSeconds;
        }
        else
        {
            BossSummon();
        }
    }

    /// <summary>Does nothing at a normal point, or while the boss lives.</summary>
    public void BossSummon() => BossSummon(Vector3.Zero);

    private void BossSummon(Vector3 offset)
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
        Summon(boss, offset, isBoss: true);
    }

    /// <summary>A boss who was beaten before leaves after a win of his own, and returns later.</summary>
    public void DismissBoss()
    {
        if (_isBoss && _summonList is [var boss])
        {
            _summonList.Clear();
            boss.Leave();
            _respawnTime = DuelSeconds;
        }
    }

    public void BeginDuel()
    {
        if (!_isBoss)
        {
            _duelTime = DuelSeconds;
            _summonWaitList.Clear();
            ResetRespawnTime();
        }
    }

    public void EndDuel()
    {
        _duelTime = 0;
        ResetRespawnTime();
    }

    private void ResetRespawnTime()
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

        if (_duelTime > 0)
        {
            _duelTime -= Time.Delta;
            return;
        }

        if (_respawnTime > 0 && (_respawnTime -= Time.Delta) <= 0)
        {
            _respawnTime = 0;
            if (_isBoss)
            {
                BossReturn();
            }
            else
            {
                Respawn(immediate: false);
            }
        }

        if (_summonWaitList.Count > 0 && (_summonWaitTime -= Time.Delta) <= 0)
        {
            SummonNext();
        }
    }

    /// <summary>He lands as far from the hero as he waited for him at first, so that he is seen.</summary>
    private void BossReturn()
    {
        BossSummon(new Vector3(Math.Min(0, (_battleData.User?.Position.X ?? 0) - _designStage._startingPositionX), 0, 0));
        var boss = _summonList[0];
        if (_battleData.User is { } user)
        {
            boss.Face(user);
        }

        boss.Arrive();
        _battleData._battleRespawnManager.BeginDuel();
        Battle.PlayBattleSE("FxData/", "SE_BossAppears");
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
            if (SummonNext() is { } monster)
            {
                var distance = Vector2.Distance(monster.Position.AsVector2(), new(_designStage._startingPositionX, _designStage._startingPositionY));
                monster.AppearAfter(Math.Clamp((distance - NearDistance) / SightSpeed, 0, 1));
            }
        }

        if (_designStage._respawnType == RespawnType.Continual_Respawn)
        {
            _respawnTime = RespawnDelay;
        }
    }

    /// <summary>A monster for which there is no room is dropped.</summary>
    private BattleObjectHero? SummonNext()
    {
        var row = _summonWaitList.Dequeue();
        _summonWaitTime = _designStage._groupAddTime;
        return _battleData.IsEnemySummon() ? Summon(row) : null;
    }
}
