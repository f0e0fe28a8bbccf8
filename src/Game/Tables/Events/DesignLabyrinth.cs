namespace Brimoth;

/// <summary>Labyrinth events: the first floor, the dates, what a step costs and what the way through pays.</summary>
public sealed class DesignLabyrinth() : KeyTable<int, DesignLabyrinth.Data>(r => new Data(r), row => row.id)
{
    /// <summary>What runs now, in order; null for nothing.</summary>
    public List<Data>? GetActiveList()
    {
        var now = Util.GetCurrentTime();
        List<Data> open = [.. _data.Where(row => now.IsBetween(row._startDate, row._endDate)).OrderBy(row => row.order)];
        return open.Count > 0 ? open : null;
    }

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int initStage = r.Int("initStage");
        public readonly int order = r.Int("order");
        public readonly SpriteData _sprite = r.Sprite();
        public readonly int name = r.Int("name");
        public readonly int needItem = r.Int("needItem");
        public readonly int needItemValue = r.Int("needItemValue");
        public readonly int mailId = r.Int("mailId");

        /// <summary>Floors to pass for the reward.</summary>
        public readonly int clearRewardStage = r.Int("clearRewardStage");

        public readonly int clearRewardItemType = r.Int("clearRewardItemType");
        public readonly long clearRewardItemValue = r.Long("clearRewardItemValue");
        public readonly DateTime _startDate = r.Date("startDate", DateTime.MinValue);
        public readonly DateTime _endDate = r.Date("endDate", DateTime.MaxValue);
    }
}
