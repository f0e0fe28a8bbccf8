/*
 * Loads the fame steps as plain rows keyed by legendFame, with no derived data and no logic of its
 * own.
 */
namespace Brimoth;

/// <summary>Name and icon of the fame steps.</summary>
public sealed class DesignLegendFame() : KeyTable<int, DesignLegendFame.Data>(r => new Data(r), row => row._legendFame)
{
    public sealed class Data(RowReader r)
    {
        public readonly int _legendFame = r.Int("legendFame");
        public readonly int _name = r.Int("name");
        public readonly SpriteData _sprite = r.Sprite();
    }
}
