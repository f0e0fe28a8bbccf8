/*
 * Shows the battle hero with his power and rank, and below them his stats in groups. InitPopup
 * fills the header, then RowsOf turns each group of the design table into a heading and its lines.
 * These are actions in one flat sequence, and RowList gets the callback that runs each on its row.
 * ShowLine asks HeroStatLines for the value when its action runs, not when the sequence is built.
 */
namespace Brimoth;

/// <summary>Every stat of the battle hero, after all bonuses.</summary>
public sealed class PopupCharacterInfo : PopupBase
{
    private const int PowerText = 20102;
    private const int RankText = 20103;
    private const int LevelText = 819006;
    private const float NothingAlpha = 0.45f;

    public void InitPopup()
    {
        var hero = HeroBanner.GetHero();
        var header = Node.Require("BasicInfo");
        var rank = MyWorldBossRank.Instance.GetWorldBossRank();
        HeroBanner.AddFigure(header.Require("Figure"), HeroBanner.GetHero(), header.Require<UIWidget>());
        header.SetText("Name", hero.GetName());
        header.SetText("Lv", LevelText, Global.Instance.GetUserLevel());
        header.SetText("BattleStat", PowerText, UnitNumberLabel.ConvertPowerText(PartyManager.Instance.GetCurrentPartyBattleStat()));
        // Ranks count from 1, so 0 or less is shown as a dash.
        header.SetText("BattleStatRanking", RankText, rank < 1 ? "-" : $"{rank}");

        // GroupBy keeps the order in which groups and their lines first appear, so the order of
        // the table is the order on the page.
        var groups = TableManager.Require<DesignContentsFunctionList>()._data.GroupBy(static line => line._group);
        Node.Require<RowList>("Detail").Fill(groups.SelectMany(group => RowsOf(hero, group)), static (row, fill) => fill(row));
    }

    /// <summary>A heading and the lines below it, each as the action that fills its row.</summary>
    private static IEnumerable<Action<Node>> RowsOf(Character hero, IGrouping<int, DesignContentsFunctionList.Data> group) =>
    [
        row => row.ShowOnly("Heading").SetText("", group.Key),
        .. group.Select((line, i) => (Action<Node>)(row => ShowLine(row.ShowOnly("Line"), hero, line, hasStripe: i % 2 == 0))),
    ];

    /// <summary>
    /// The stripe goes by the position within the group, so the pattern starts anew below each
    /// heading.
    /// </summary>
    private static void ShowLine(Node row, Character hero, DesignContentsFunctionList.Data line, bool hasStripe)
    {
        row.SetActive("Stripe", hasStripe);
        row.SetIcon("Icon", line._sprite);
        row.SetText("Name", line._name);
        row.SetText("Stat", HeroStatLines.Describe(hero, line));
        if (!HeroStatLines.HasAny(hero, line))
        {
            // A stat without a bonus keeps its row and is only dimmed; the stripe stays as it is.
            Array.ForEach(["Icon", "Name", "Stat"], part => row.Require<UIWidget>(part).Alpha = NothingAlpha);
        }
    }
}
