namespace Brimoth;

/// <summary>Which two places of a group meet in each game of a day, from Sunday 0.</summary>
public sealed class DesignGuildBattleMatch() : KeyTable<int, DesignGuildBattleMatch.Data>(r => new Data(r), row => row.day)
{
    public sealed class Data(RowReader r)
    {
        public readonly int day = r.Int("day");
        public readonly List<int> game1 = r.Ints("game1");
        public readonly List<int> game2 = r.Ints("game2");
        public readonly List<int> game3 = r.Ints("game3");
        public readonly List<int> game4 = r.Ints("game4");
    }
}
