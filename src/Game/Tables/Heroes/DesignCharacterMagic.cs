/*
 * Keeps the magic options by id, each with its grade, icon, bonuses and seed.
 */
namespace Brimoth;

/// <summary>The magic options that heroes carry.</summary>
public sealed class DesignCharacterMagic() : KeyTable<int, DesignCharacterMagic.Data>(r => new Data(r), row => row._id)
{
    /// <summary>
    /// Counts the entries of the id index, so rows that share an id count once.
    /// </summary>
    public int GetMaxCount() => _dicData.Count;

    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _magicGrade = r.Int("magicGrade");
        public readonly SpriteData _iconSprite = r.Sprite();
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.Bonuses();
        public readonly int _seed = r.Int("seed");
    }
}
