namespace Brimoth;

/// <summary>The levels of the altar, reached by experience. A row's id is its level, from 1 without gaps.</summary>
public sealed class DesignAltar() : TrackTable<DesignAltar.Data>(r => new Data(r), _ => 0, row => row.id)
{
    public Data? GetData(int id) => GetData(0, id);

    public Data? GetLevel(long exp) => FindStepInProgress(0, row => row.needExp, exp);

    public Data? GetMaxLevel() => GetData(Count(0));

    /// <summary>The experience at which the highest level is reached. The altar holds no more.</summary>
    public long MaxLevelExp => GetMaxLevel()?.PrevLevel()?.needExp ?? 0;

    public sealed class Data(RowReader r) : TrackRow<Data>
    {
        public readonly int id = r.Int("id");
        public readonly int level = r.Int("level");
        public readonly SpriteData _sprite = r.Sprite();

        /// <summary>The experience, counted from the start, at which the next level begins.</summary>
        public readonly long needExp = r.Long("needExp");

        public readonly List<ContentsFunctionData> _contentsFunctionData = r.GrowingBonuses();

        /// <summary>The experience of one step of growth inside the level.</summary>
        public readonly int multiplyExp = r.Int("multiplyExp");

        public Data? PrevLevel() => Before();

        /// <summary>The next level; at the highest, that level itself.</summary>
        public Data NextLevel() => Next() ?? this;

        public int MaxLevel() => TableManager.Get<DesignAltar>()?.GetMaxLevel()?.level ?? level;

        public bool IsMaxLevel() => Next() is null;

        public long GetReqExp(long curExp) => Math.Max(needExp - curExp, 0);

        /// <summary>Adds the bonuses at that experience to the caller's list.</summary>
        public void GetContentsFunctionData(long exp, List<ContentsFunctionData> list)
        {
            var inner = exp - (PrevLevel()?.needExp ?? 0);
            list.AddRange(_contentsFunctionData.Grown(inner > 0 && multiplyExp != 0 ? inner / multiplyExp : 0));
        }
    }
}
