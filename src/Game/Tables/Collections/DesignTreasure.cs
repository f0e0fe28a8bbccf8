namespace Brimoth;

/// <summary>Treasures, drawn by weight when one is made.</summary>
public sealed class DesignTreasure() : KeyTable<int, DesignTreasure.Data>(r => new Data(r), row => row.id)
{
    public int GetCount() => _data.Count;

    /// <summary>A treasure for somebody who owns so many, none of those to skip; null when nothing is left.</summary>
    public Data? GetRandom(int treasureCount, ICollection<int> skipIds)
    {
        var rows = _data.FindAll(row => row.needTreasureCount <= treasureCount && row.makeSeed > 0 && !skipIds.Contains(row.id));
        return rows.Count > 0 ? rows[Util.getRandomSeedValue(rows.ConvertAll(row => row.makeSeed))] : null;
    }

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int name = r.Int("name");
        public readonly SpriteData _sprite = r.Sprite();
        public readonly SpriteData _background = r.Sprite("backGround");
        public readonly int needTreasureCount = r.Int("needTreasureCount");
        public readonly int makeSeed = r.Int("makeSeed");
        public readonly int levelUpType = r.Int("levelUpType");
    }
}
