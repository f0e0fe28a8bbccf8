/*
 * Keeps the nodes by id with their look, x and y numbers, connecting line and level-up type;
 * costs, requirements and bonuses per level stand in DesignCharacteristicLevel.
 */
namespace Brimoth;

/// <summary>The nodes of the characteristic tree.</summary>
public sealed class DesignCharacteristic() : KeyTable<int, DesignCharacteristic.Data>(r => new Data(r), row => row.id)
{
    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int name = r.Int("name");
        public readonly SpriteData _sprite = r.Sprite();
        public readonly int x = r.Int("x");
        public readonly int y = r.Int("y");
        public readonly int connectLine = r.Int("connectLine");
        public readonly int levelUpType = r.Int("levelUpType");
    }
}
