namespace Brimoth;

/// <summary>Name and colours of the grades, and what a fame step of each weighs in the combat power.</summary>
public sealed class DesignLegendGrade() : KeyTable<int, DesignLegendGrade.Data>(r => new Data(r), row => row._legendGrade)
{
    public sealed class Data(RowReader r)
    {
        public readonly int _legendGrade = r.Int("legendGrade");
        public readonly int _name = r.Int("name");
        public readonly SpriteData _backGround = r.Sprite("backGround");
        public readonly float _battlePointValue = r.Float("battlePointValue");
        public readonly Color _textColor = r.Color("textColor");
    }
}
