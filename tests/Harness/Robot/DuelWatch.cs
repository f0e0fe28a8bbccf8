namespace Brimoth.Harness;

/// <summary>Notes each fight with a boss who can fall, but for those whom the player has beaten on the road already.</summary>
public sealed class DuelWatch
{
    private BattleObjectHero? _boss;

    public List<Duel> Duels { get; } = [];

    /// <summary>The latest duel isn't decided yet.</summary>
    public bool IsOn => _boss is not null;

    public static bool IsDuel(DesignStage.Data stage) => stage._bossCharacterId > 0
        && !DamageRoute.OfEnemy(stage.GetDesignWorld()!.Rules.Damage, isBoss: true, isGoal: true).CountsWholeHit;

    /// <summary>Call it after each frame.</summary>
    public void Look(BattleData? battle, float seconds)
    {
        if (_boss is not { } boss)
        {
            Begin(battle);
        }
        else if (battle == boss._battleData)
        {
            if (battle.IsPlaying || boss._isDeath || battle.User is null)
            {
                Duels[^1].Note(battle.User, boss, seconds);
            }

            _boss = Duels[^1].IsDecided ? null : boss;
        }
        else
        {
            // The player went elsewhere in the middle of it.
            Duels.RemoveAt(Duels.Count - 1);
            _boss = null;
        }
    }

    private void Begin(BattleData? battle)
    {
        if (battle is { IsPlaying: true, IsFarming: false, User: not null, _designStage: var stage } && IsDuel(stage)
            && battle.GetEnemyList().OfType<BattleObjectHero>().FirstOrDefault(enemy => enemy._isBoss) is { } boss)
        {
            _boss = boss;
            var skills = boss._character.GetSkillList(isUser: false, battle._designWorld);
            Duels.Add(new Duel(stage, Advance.Power / Math.Max(1, stage._minBattlePoint), skills.Count(Duel.IsTrick)));
        }
    }
}
