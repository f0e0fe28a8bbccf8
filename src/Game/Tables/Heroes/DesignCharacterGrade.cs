/*
 * Keeps one row per grade, by id; DesignCharacterUpgrade.FindMaxLevel counts these rows to pick
 * the grade it searches down from, so adding rows raises that start.
 */
namespace Brimoth;

/// <summary>Name, icon and price factor of the grades.</summary>
public sealed class DesignCharacterGrade() : KeyTable<int, DesignCharacterGrade.Data>(r => new Data(r), row => row._id)
{
    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _name = r.Int("name");
        public readonly SpriteData _sprite = r.Sprite();
        public readonly float _levelUpPriceValue = r.Float("levelUpPriceValue");
    }
}
