/*
 * Reads the opponent of each day, found by the day, and checks that it has enough scores for the
 * pre-season areas.
 */
namespace Brimoth;

/// <summary>The made-up opponent of each day of the pre-season.</summary>
public sealed class DesignGuildBattlePreSeasonList()
    : KeyTable<int, DesignGuildBattlePreSeasonList.Data>(r => new Data(r), row => row.day)
{
    /// <summary>
    /// Needs the area table loaded first: without it the count is 0 and each row passes. With 5
    /// areas, 4 scores fail and 5 or more pass.
    /// </summary>
    public override void GlobalCalcData()
    {
        var areaCount = TableManager.Get<DesignGuildBattleAreaPreSeason>()?._data.Count ?? 0;
        if (_data.Find(row => row.scorePerHour.Count < areaCount) is { } row)
        {
            // Rows are reported from 1, so index 0 becomes 1.
            throw new TableException(nameof(DesignGuildBattlePreSeasonList), _data.IndexOf(row) + 1, "scorePerHour",
                $"data.scorePerHour.Count < areaCount - {row.scorePerHour.Count},{areaCount}");
        }
    }

    public sealed class Data(RowReader r)
    {
        public readonly int day = r.Int("day");
        public readonly int name = r.Int("name");
        public readonly SpriteData _sprite = r.Sprite();

        /// <summary>One for each area, from area 1.</summary>
        public readonly List<int> scorePerHour = r.Ints("scorePerHour");
    }
}
