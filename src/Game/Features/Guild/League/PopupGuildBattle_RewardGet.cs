namespace Brimoth;

/// <summary>The areas won and lost on the last day that the player fought, and what each has paid.</summary>
public sealed class PopupGuildBattle_RewardGet : PopupBase
{
    private const int AreasWonText = 826504;

    public void InitPopup(GuildLeagueAreaWinloseReward reward)
    {
        var (tier, results) = (LeagueRules.GetTier(reward._leagueGroup), reward._areaWinloses ?? []);
        Node.SetText("AniRoot/Summary", AreasWonText, results.Count(IsWin), results.Count);
        foreach (var result in results)
        {
            var (area, isWin) = (LeagueRules.GetArea(tier, result._areaDesignId), IsWin(result));
            LeagueBoss.Add(Node.Require("AniRoot/BossPosition"), area).ShowResult(isWin, isWin ? area._winRewards : area._loseRewards);
        }
    }

    private static bool IsWin(GuildLeagueAreaWinlose result) => result._isWin == GuildBattleManager.Won;
}
