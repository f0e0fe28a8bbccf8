namespace Brimoth;

/// <summary>The pages of the zodiac board.</summary>
public sealed class DesignZodiacCategory() : KeyTable<int, DesignZodiacCategory.Data>(r => new Data(r), row => row.id)
{
    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int name = r.Int("name");
        public readonly SpriteData _sprite = r.Sprite();

        /// <summary>The part of the board that shows it.</summary>
        public readonly string enableObject = r.Text("enableObject");
    }
}
