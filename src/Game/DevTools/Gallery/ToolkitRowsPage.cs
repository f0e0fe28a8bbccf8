/*
 * Lays out three sections from markup and then fills each with made-up data: goal rows, a ranking
 * list and a reward table. The nodes are looked up under the root by name or by component type, so
 * the sections have to exist before the calls that fill them.
 */
namespace Brimoth;

/// <summary>The shared rows of goals, rankings and their rewards.</summary>
public sealed class ToolkitRowsPage : KitPage
{
    private static readonly ItemReward Gems = new(ItemIds.PaidGems, 150);
    private static readonly ItemReward Gold = new(ItemIds.Gold, 48000);

    protected override void Fill(Node root)
    {
        Section(root, "Goals", 416, """
            <Use template="Common/List" name="Goals" size="696 416" cell="664 132" padding="6">
              <Use template="Common/GoalRow" name="Row" active="0"/>
            </Use>
            """);
        Section(root, "Ranking", 430, """<Use template="Common/RankingList" size="624 430"/>""");
        Section(root, "Rewards by rank", 264, """<Use template="Common/RewardTable" size="624 264"/>""");

        // One row for each value of RewardState, so a new value gets its row without a change
        // here.
        root.RequireBelow("Goals").Require<RowList>().Fill(Enum.GetValues<RewardState>(), (row, state) =>
        {
            var goal = row.Require<GoalRow>();
            // A waiting goal stands at 740 of 2000; the other states show 2400, which is past the
            // target.
            goal.Show("Defeat 2,000 monsters in the Glowmoss Meadow", state == RewardState.Waiting ? 740 : 2400, 2000, Gems);
            goal.SetState(state, _ => { });
        });
        // The list holds ranks 1 to 100; the separate entry, 1284, lies outside it.
        root.GetBelow<RankingList>()!.Show([.. Enumerable.Range(1, 100).Select(Ranked)], Ranked(1284));
        root.GetBelow<RewardTable>()!.Show([new("Rank 1", [Gems, Gold, Gems, Gold]), new("Grade S", [Gems, Gold], "from 1.2M", IsOwn: true)]);
    }

    /// <summary>
    /// The score falls as the rank rises: rank 4 gives 22,500,000. It is an integer division, so a
    /// rank of 0 would throw.
    /// </summary>
    private static RankingList.Entry Ranked(int rank) =>
        new(rank, $"Maribel the {rank}", Texts.Count(90_000_000 / rank), face => ItemCard.Add(face, SampleItems.Make(rank, 0), false, false));
}
