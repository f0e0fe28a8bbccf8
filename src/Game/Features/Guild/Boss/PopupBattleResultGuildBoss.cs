/*
 * Shows the outcome of a guild boss or league fight. InitPopup books the spoils, presents the
 * outcome and, only after a win, records a league score and fills the score and reward sections.
 * Score and world are read from the request that was sent, not from the answer.
 */
namespace Brimoth;

/// <summary>The result against the guild's boss or in an area of the league: the score, its grade and the rewards.</summary>
public sealed class PopupBattleResultGuildBoss : PopupOutcomeBase
{
    public void InitPopup(WWWData www, BattleData battleData)
    {
        // The league's fights return by their stage.
        Global.Instance._isReturnGuildBoss = www is WWWFinishGuildBossBattle;
        // An answer that was not applied books nothing and is presented as a loss.
        var spoils = www.IsApplied ? BattleSpoils.Book(www) : BattleSpoils.Empty(isWin: false);
        Present(battleData, OutcomeOf(www, spoils.IsWin));
        if (!spoils.IsWin)
        {
            return;
        }

        if (www is WWWFinishBattle leagueFight)
        {
            RecordInLeague(leagueFight.GetReq());
        }

        var point = ScoreOf(www);
        ScoreGrade.UpdateRankLabel(Body.Require("Sections/Score/Grade"), point);
        Body.SetText("Sections/Score/PointLabel", UnitNumberLabel.ConvertUnitText(point));

        var rewards = RewardsOf("Reward");
        rewards.ShowWithRandom(spoils.Rewards, spoils.RandomRewards);
        // The rewards have to be filled in before this, since their child count decides whether
        // the section appears.
        ShowSections(("Score", true), ("Reward", rewards.Node.ChildCount > 0));
        rewards.Reveal(REWARD_SHOW_TIME, REWARD_SHOW_TIME);
    }

    protected override void Next() => BattleReturn.GotoMain();

    private static double ScoreOf(WWWData www) => www switch
    {
        WWWFinishGuildBossBattle bossFight => bossFight.GetReq().Score_DECIMAL,
        WWWFinishBattle leagueFight => leagueFight.GetReq()._score,
        _ => 0,
    };

    private static void RecordInLeague(FinishBattleReq fight)
    {
        var league = GuildBattleManager.Instance;
        GuildBattleManager.RequestBattleRewardInfo();
        // A world that belongs to no league area leaves the high scores untouched.
        if (league.FindAreaOfWorld(fight._worldId) is { } area)
        {
            league.AddMyAreaHighScore(area.id, fight._score);
        }
    }
}
