namespace Brimoth;

/// <summary>Sends the monsters of one wave down the path, one after another, and tells when all of them are dead.</summary>
public sealed class BattleRespawnPattern : EnemySpawner
{
    private const float RESPAWN_TIME = 0.5f;

    private List<DesignCharacterGroup.Data> _characterGroupListList = [];
    private BattlePatternPath _battlePatternPath = null!;
    private Action<DesignStage.Data> _cleared = null!;
    private int _summonIndex;
    private int _killCount;

    /// <summary>Full at the start: the first monster comes with the first frame.</summary>
    private float _respawnTime = RESPAWN_TIME;

    public void Init(BattlePatternPath path, Action<DesignStage.Data> cleared)
    {
        (_battlePatternPath, _cleared) = (path, cleared);
        _characterGroupListList = _designStage._respawnCharacterGroup is [var group, ..] ? Members(group) : [];
    }

    protected override void OnRemoved()
    {
        if (++_killCount == _characterGroupListList.Count)
        {
            _cleared(_designStage);
        }
    }

    protected override void OnUpdate()
    {
        if (!_battleData.IsPlaying || _summonIndex == _characterGroupListList.Count)
        {
            return;
        }

        _respawnTime += Time.Delta;
        if (_respawnTime >= RESPAWN_TIME)
        {
            _respawnTime -= RESPAWN_TIME;
            Respawn();
        }
    }

    /// <summary>A monster for which there is no room waits for its next turn: without it the wave could never be cleared.</summary>
    private void Respawn()
    {
        if (_battleData.IsEnemySummon())
        {
            var speed = Util.Next(_designStage.respawnCharacterSpeed[0], _designStage.respawnCharacterSpeed[1]);
            Summon(_characterGroupListList[_summonIndex++]).SetBattlePatternPath(_battlePatternPath, speed);
        }
    }
}
