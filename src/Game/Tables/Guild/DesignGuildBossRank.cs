/*
 * Finds the rank for a guild's points in a list sorted by falling bound. CalcData has to run
 * before GetDataByPointBounded, as both the search and its fallback to the first row rest on that
 * order. Columns are checked while a row is read, and CalcData refuses an empty table, so the
 * fallback has a row to return.
 */
namespace Brimoth;

/// <summary>The ranks that guilds reach by their points against the guild boss.</summary>
public sealed class DesignGuildBossRank() : KeyTable<int, DesignGuildBossRank.Data>(r => new Data(r), row => row._id)
{
    public IReadOnlyList<Data> _dataByDescendingPoint => _data;

    /// <summary>The rank whose bound is the next one at or above the points; the highest also takes all beyond.</summary>
    public Data? GetDataByPointBounded(double point)
    {
        // NaN fails each comparison, so without this check it would slip through to the highest
        // rank.
        if (double.IsNaN(point))
        {
            throw new ArgumentException($"DesignGuildbossRank.Data was not found. point={Num.Text(point)}", nameof(point));
        }

        // With bounds 300, 200 and 100, 150 points fit 300 and 200, and the last of them, 200, is
        // the nearest. Exactly 200 still gives 200, 301 fits none and takes 300, and negative
        // points give null.
        return point < 0 ? null : _data.FindLast(row => row._point_DECIMAL >= point) ?? _data[0];
    }

    public override void CalcData()
    {
        if (_data.Count == 0)
        {
            throw new TableException(nameof(DesignGuildBossRank), 0, "", "Failed to load guild boss rank. No data.");
        }

        _data.Sort((a, b) => b._point_DECIMAL.CompareTo(a._point_DECIMAL));
        base.CalcData();
    }

    public sealed class Data
    {
        public readonly int _id;
        public readonly int _name;
        public readonly List<ItemReward> _rewardItem;

        /// <summary>The upper bound of the rank.</summary>
        public readonly double _point_DECIMAL;

        public readonly int _mailId;
        public readonly Color _textGradientTop;
        public readonly Color _textGradientBottom;

        public Data(RowReader r)
        {
            _id = r.Int("id");
            _name = r.Int("name");
            _point_DECIMAL = r.Double("point");
            _mailId = r.Int("mailId");
            _textGradientTop = r.Color("textGradientTop");
            _textGradientBottom = r.Color("textGradientBottom");
            // The id is set before the checks because Problem puts it into the message.
            Check("rewardItemType", r.Ints("rewardItemType").Count > 0);
            Check("rewardItemValue", r.Longs("rewardItemValue").Count > 0);
            _rewardItem = r.Rewards("rewardItemType", "rewardItemValue", (_, _) => Problem("rewardItemType, rewardItemValue"));
            Check("point", _point_DECIMAL > 0);

            void Check(string column, bool isValid)
            {
                if (!isValid)
                {
                    throw r.Error(column, Problem(column));
                }
            }

            string Problem(string columns) => $"Failed to load guild boss rank. Wrong {columns}. id={_id}";
        }
    }
}
