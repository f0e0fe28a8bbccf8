namespace Brimoth;

/// <summary>A world's relics, and the bonus for having all of them at the top.</summary>
public sealed class DesignRelicGroup() : KeyTable<int, DesignRelicGroup.Data>(r => new Data(r), row => row._id)
{
    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _name = r.Int("name");
        public readonly int _world = r.Int("world");
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.Bonuses();
    }
}
