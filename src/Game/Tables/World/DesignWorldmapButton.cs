namespace Brimoth;

/// <summary>Look and name of buttons on the world map; the main menu shows the first.</summary>
public sealed class DesignWorldmapButton() : KeyTable<int, DesignWorldmapButton.Data>(r => new Data(r), row => row._id)
{
    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly SpriteData _sprite = r.Sprite();
        public readonly int _name = r.Int("btnName");
    }
}
