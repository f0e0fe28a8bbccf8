/*
 * Picks a league tier by testing the rows in list order. Each row holds its condition against the
 * place or the percent, as its type says, so stricter rows must stand before looser ones.
 */
namespace Brimoth;

/// <summary>The tiers of the league, by place or by place in percent. The first that matches counts.</summary>
public sealed class DesignLeagueMatchRating()
    : KeyTable<int, DesignLeagueMatchRating.Data>(r => new Data(r), row => row.id)
{
    /// <summary>
    /// With place conditions 1 and then 3, place 2 fails the first row and takes the second. Null
    /// if no row fits.
    /// </summary>
    public Data? GetData(int rank, int rankPercent) => _data.Find(row => row.IsMatch(rank, rankPercent));

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly eType type = r.Enum<eType>("type");
        public readonly int name = r.Int("name");
        public readonly int condition = r.Int("condition");
        public readonly double ratingK = r.Double("ratingK");
        public readonly List<double> vValue = r.Doubles("vValue");
        public readonly int areaType = r.Int("areaType");
        public readonly int rewardType = r.Int("rewardType");

        public enum eType
        {
            Rank = 1,
            RankRatio = 2,
        }

        /// <summary>
        /// The bound itself still matches. An unknown type throws only when the search reaches its
        /// row.
        /// </summary>
        public bool IsMatch(int rank, int rankRatio) => condition >= type switch
        {
            eType.Rank => rank,
            eType.RankRatio => rankRatio,
            _ => throw new InvalidOperationException($"Unknown eType. id={id}, type={type}"),
        };
    }
}
