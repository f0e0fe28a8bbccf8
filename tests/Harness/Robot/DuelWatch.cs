namespace Brimoth.Harness;

/// <summary>Notes each fight with a boss who can fall, but for those whom the player has beaten on the road already.</summary>
public sealed class DuelWatch
{
    private BattleObjectHero? _boss;

    public List<Duel> Duels { get; } = [];

    /// <summary>The latest duel isn't decided yet.</summary>
    public bool IsOn => _boss is { _battleData._battlePlay: not BattleData.BattlePlay.End };

    public static bool IsDuel(DesignStage.Data stage) => stage._bossCharacterId > 0
        && !DamageRoute.OfEnemy(stage.GetDesignWorld()!._worldMapType, isBoss: true, isGoal: true).CountsWholeHit;

    /// <summary>Call it after each frame.</summary>
    public void Look(BattleData? battle, float seconds)
    {
        if (_boss is { } boss)
        {
            if (battle is { IsPlaying: true } || boss._isDeath)
            {
                Duels[^1].Note(battle?.User, boss, seconds);
            }

            if (boss._isDeath || battle?.User is null || battle != boss._battleData)
            {
                _boss = null;
            }
        }
        else if (battle is { IsPlaying: true, IsFarming: false, User: not null, _designStage: var stage } && IsDuel(stage))
        {
            _boss = battle.GetEnemyList().OfType<BattleObjectHero>().FirstOrDefault(enemy => enemy._isBoss);
            if (_boss is not null)
            {
                var skills = _boss._character.GetSkillList(isUser: false, battle._designWorld);
                Duels.Add(new Duel(stage, Advance.Power / Math.Max(1, stage._minBattlePoint), skills.Count(Duel.IsTrick)));
            }
        }
    }
}
