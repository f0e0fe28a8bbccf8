/*
 * Places a boss on its area of the league and shows either the running match or a paid result
 * there. Add creates it and sets AreaId, which ShowMatch needs to ask the GuildBattleManager for
 * the right area. ShowMarks only sets the two guild icons; ShowMatch decides which of them is
 * seen.
 */
namespace Brimoth;

/// <summary>The boss that represents an area of the league ("Prefab_Boss"): who leads there, or what it has paid.</summary>
public sealed class LeagueBoss : Component
{
    public int AreaId { get; private set; }

    /// <param name="places">Has a child for each area, named by its id.</param>
    public static LeagueBoss Add(Node places, DesignGuildBattleArea.Data area)
    {
        var boss = places.Require($"{area.id}").AddTemplate("Prefab/Object/", "Prefab_Boss").Require<LeagueBoss>();
        boss.AreaId = area.id;
        boss.Node.SetText("Plate", TableManager.Require<DesignWorld>().Require(area.worldId)._name);
        BossFigure.Add(boss.Node.Require("BossPosition"), area.characterId, boss.Node.Require<UIWidget>("BG"));
        return boss;
    }

    public void ShowMarks(LeagueSide own, LeagueSide rival)
    {
        Node.SetIcon("MyGuild/GuildIcon", own.Mark);
        Node.SetIcon("Enemy/GuildIcon", rival.Mark);
    }

    public void ShowMatch(GuildBattleManager league)
    {
        var score = league.GetAreaScore(AreaId);
        Node.SetActive("MyBattlePosition", league.ToDayMyAttackArea() == AreaId);
        Node.SetActive("Guage", league.GetCurrentWinLoseArea(AreaId) != GuildBattleManager.None);
        // With 300 against 100 the gauge stands at 0.75; a side without a score counts as 0.
        Node.Require<UISlider>("Guage").Value = score.Share;
        // On a tie, such as 300 against 300, neither guild's sign shows.
        Node.SetActive("MyGuild", score.IsAhead);
        Node.SetActive("Enemy", score.IsBehind);
        Node.SetActive("WinRewardPosition", league.GetWinLoseReward(AreaId) == GuildBattleManager.Won);
        Node.SetActive("LoseRewardPosition", league.GetWinLoseReward(AreaId) == GuildBattleManager.Lost);
    }

    public void ShowResult(bool isWin, List<ItemReward> rewards)
    {
        // Only the matching sign is switched on; the other is left as it was.
        var result = Node.Require(isWin ? "WinRewardPosition" : "LoseRewardPosition");
        result.SetActive(true);
        result.Require<RewardRow>("ItemCardPosition").Show(rewards);
    }
}
