/*
 * Presents the outcome of a world boss fight and, once the server has taken the result, books the
 * spoils and lists each fighter's damage and rank. InitPopup hands the returned ranking to
 * WorldBossManager, from which FillRow takes the ranks of the others. Next runs on closing, clears
 * that manager and returns to the main screen.
 */
namespace Brimoth;

/// <summary>The result against the world boss: the player's damage beside that of the others, and everybody's rank.</summary>
public sealed class PopupBattleResultWorldBoss : PopupOutcomeBase
{
    public void InitPopup(WWWFinishBattle call, BattleData battleData)
    {
        // However little damage was dealt, the fight counts as won, so Lose cannot come out here.
        Present(battleData, OutcomeOf(call, isWin: true));
        if (!call.IsApplied)
        {
            return;
        }

        BattleSpoils.Book(call);
        var ranking = call.GetAck()._ranking;
        var myRank = ranking?._myRanking?._rank ?? 0;
        WorldBossManager.Instance.SetMyRanking(ranking);
        WorldBossManager.Instance.CalcAsyncRank(myRank);
        Node.SetText("AniRoot/DealLabel", Texts.Damage, UnitNumberLabel.ConvertUnitText(battleData.GetBossScore()));
        var standings = ((BattleWorldBoss)battleData.Mode!).Standings.OrderBy(standing => standing.Place, StringComparer.Ordinal);
        Body.FillGrid("DamageInfo/Grid", Body.Require("DamageInfo/Prefab_PartyDamageItem"), standings,
            (row, standing) => FillRow(row, standing, myRank));
    }

    protected override void Next()
    {
        WorldBossManager.Instance.Clear();
        BattleReturn.GotoMain();
    }

    private static void FillRow(Node row, BattleWorldBoss.Standing standing, int myRank)
    {
        BattleWorldBoss.ShowFighter(row, standing.Position).Value = standing.Bar;
        row.SetActive("Own", standing.Position == WorldBossManager.PlayerPosition);
        row.SetText("DamageGraph/CountLabel", standing.Place);
        // Without a shadow user at this position the player's own rank is used; 0 prints "-".
        var rank = WorldBossManager.Instance.GetShadowUser(standing.Position)?._prevRank ?? myRank;
        row.SetText("RankLabel", Texts.Rank, rank > 0 ? rank : "-");
    }
}
