using System.Globalization;

namespace Brimoth;

/// <summary>The chances of a summon offer or of a stage's random rewards, as the rate table lists them.</summary>
public sealed class GachaOdds
{
    /// <summary>A grade that, with all better ones, comes no more often than this is celebrated.</summary>
    private const double RarePercent = 8;

    /// <summary>Chances have five decimals.</summary>
    private const int StepsInPercent = 100_000;

    private readonly long _totalSeed;

    private GachaOdds(IEnumerable<Entry> entries)
    {
        var all = entries.ToList();
        _totalSeed = all.Sum(entry => entry.Seed);
        Rows =
        [
            .. all.Where(entry => entry.Prize.Type is GachaData.eType.character or GachaData.eType.item)
                .Select(entry => new Row(entry.Prize, ToPercent(entry.Seed))),
        ];
    }

    /// <summary>One for each hero and item. Other entries have none, but lower the chances of these.</summary>
    public IReadOnlyList<Row> Rows { get; }

    /// <summary>The sums of the rows by grade, each with its first prize.</summary>
    public IEnumerable<Row> Grades =>
        Rows.GroupBy(row => row.Prize.GradeName).Select(grade => grade.First() with { Percent = grade.Sum(row => row.Percent) });

    public static GachaOdds Of(GachaGroup offer) => new(offer._gachaDataList
        .OrderBy(data => data._idx)
        .GroupBy(data => new GachaPrize((GachaData.eType)data._type, data._characterId, data._count))
        .Select(same => new Entry(same.Key, same.Sum(data => (long)data._characterSeed))));

    /// <summary>Of several entries for one item the last names the count.</summary>
    public static GachaOdds Of(DesignStage.Data stage) => new(stage._rewardItemSeed
        .Select((seed, index) => new Entry(GachaPrize.Of(stage.Reward(index)), seed))
        .GroupBy(entry => (entry.Prize.Id, entry.Prize.IsPattern))
        .Select(same => new Entry(same.Last().Prize, same.Sum(entry => entry.Seed))));

    public static GachaOdds Of(IEnumerable<DesignItemRewardGroup.Data> box) =>
        new(box.Select(row => new Entry(GachaPrize.OfItem(row._itemId, row._itemValue), row._itemSeed)));

    public bool IsRare(int grade) => Rows.Where(row => row.Prize.Grade >= grade).Sum(row => row.Percent) <= RarePercent;

    public string Format(double percent) => _totalSeed < 1 ? "-" : string.Create(CultureInfo.InvariantCulture, $"{percent,9:##0.00000}%");

    /// <summary>Truncated, so that no chance is overstated.</summary>
    private double ToPercent(long seed) =>
        _totalSeed < 1 ? 0 : Math.Truncate((double)seed / _totalSeed * (100 * StepsInPercent)) / StepsInPercent;

    public sealed record Row(GachaPrize Prize, double Percent);

    private sealed record Entry(GachaPrize Prize, long Seed);
}
