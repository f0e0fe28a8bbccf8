/*
 * Shows the world boss, the player's rank and the rewards that go with it, and passes clicks on to
 * the fight, the claim and the ranking popups. MakeList looks up the boss world and keeps it in
 * _designWorld; the other instance methods depend on that field and do nothing useful while it is
 * null. UpdateView redraws whatever depends on the ranking. RewardsOf is static and takes the
 * world and ranking as arguments, so it can work out a claim without this view.
 */
namespace Brimoth;

/// <summary>The lair of the world boss: the player's rank, what it earns, the fight and the claim ("WorldMaps/WorldBoss").</summary>
public sealed class WorldViewWorldBoss : WorldViewBase
{
    private const int RankText = 22706;

    /// <summary>Null while the tables have no world boss.</summary>
    private DesignWorld.Data? _designWorld;

    public override void MakeList()
    {
        _designWorld = TableManager.Require<DesignWorld>().GetWorldMapTypeList(DesignWorld.Data.WorldMapType.WorldBoss)?[0];
        if (_designWorld is not null)
        {
            Node.SetText("Lair/Name", _designWorld._name);
            Node.Require<EntryButton>("Buttons/RewardBtn").Show(_designWorld);
        }
    }

    public override void EnterView()
    {
        if (_designWorld is not null)
        {
            var bossId = StageOf(_designWorld)._bossCharacterId;
            // The boss comes from the world's first stage and is placed in the lair, with the
            // lair's texture passed along.
            UIObjectCharacter.Add(Node.Require("Lair/BossPosition"), bossId, isUIScale: true, Node.Require<UITexture>("Lair"));
        }
    }

    public override void UpdateView()
    {
        if (_designWorld is null)
        {
            return;
        }

        var ranking = WorldBossManager.Instance.GetMyRanking(_designWorld._id, out var isWait);
        var own = ranking?._myRanking;
        Node.SetActive("Wait", isWait);
        Node.SetText("Ranking/RankingLabel", RankText, own is null ? "-" : own._rank);
        // While the ranking is still awaited, a missing rank doesn't yet mean unranked, so just
        // the wait mark shows.
        Node.SetActive("Reward/Unranked", own is null && !isWait);
        Node.SetActive("Buttons/RewardBtn", own is not null);
        // Hiding or showing the claim button changes the row, so the grid is laid out again
        // afterwards.
        Node.Require<UIGrid>("Buttons").Reposition();
        Node.Require<RewardRow>("Reward/ItemCardPosition").Show(RewardsOf(_designWorld, ranking));
    }

    /// <summary>
    /// True when the boss is open and the player can pay for an entry.
    /// </summary>
    public override bool UpdateNew() =>
        StageManager.Instance.IsOpenWorldBoss() && _designWorld is not null && WorldEntry.CanPay(_designWorld);

    public override bool Message(UIButton btn)
    {
        if (_designWorld is not { } world)
        {
            // Without a boss world every click counts as handled and has no effect.
            return true;
        }

        switch (btn.Node)
        {
            // The name is on the parent for the entry buttons, but on the button itself for the
            // ranking ones.
            case { Parent.Name: "RewardBtn" }:
                BattleRewardClaim.Ask(StageOf(world));
                return true;
            case { Parent.Name: "StartBtn_NoNeedItem" }:
                WorldEntry.Enter(StageOf(world));
                return true;
            case { Name: "RankingBtn" }:
                MainScene.ShowWorldRanking(world._id);
                return true;
            case { Name: "RewardInfoBtn" }:
                PopupManager.Open<PopupRankingRewardList>().Init(world);
                return true;
            default:
                return false;
        }
    }

    /// <summary>What so many claims pay for the player's rank, with the boss's own reward; nothing without a rank.</summary>
    public static List<ItemReward> RewardsOf(DesignWorld.Data world, Ranking? ranking, int times = 1)
    {
        if (ranking?._myRanking is not { } own)
        {
            return [];
        }

        // The reward line is chosen by rank, percentile and score; no matching line adds nothing,
        // and the boss's own reward remains.
        var ofRank = TableManager.Require<DesignRankingReward>()
            .GetRewardableData(world._rankingGroup, own._rank, Ranking.GetPercent(own._rank, ranking._totalCount), own._score)?._rewards ?? [];
        // Both parts grow with the number of claims: for 3 claims a rank line of 10 pays 30.
        return ItemReward.Summed(
            [.. StageRewards.OfClears(StageOf(world), times), .. ofRank.Select(line => new ItemReward(line._itemId, line._count * times))]);
    }

    private static DesignStage.Data StageOf(DesignWorld.Data world) => WorldEntry.RequireStage(world._id, 1);
}
