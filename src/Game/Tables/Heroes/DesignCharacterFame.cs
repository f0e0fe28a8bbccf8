/*
 * Keeps one read-only row per star rank, looked up by id: a number for its name, a bonus number,
 * and the two sprites and colour used to draw it.
 */
namespace Brimoth;

/// <summary>Name and look of the star ranks.</summary>
public sealed class DesignCharacterFame() : KeyTable<int, DesignCharacterFame.Data>(r => new Data(r), row => row._id)
{
    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _name = r.Int("name");
        public readonly int _bookOpenBonus = r.Int("bookOpenBonus");
        public readonly SpriteData _textSprite = r.Sprite("fameText");
        public readonly SpriteData _fameBgSprite = r.Sprite("fameBg");
        public readonly Color _textColor = r.Color("textColor");
    }
}
