namespace Brimoth;

/// <summary>The text colour of each grade of a hero's magic options.</summary>
public sealed class DesignCharacterMagicGrade() : KeyTable<int, DesignCharacterMagicGrade.Data>(r => new Data(r), row => row._id)
{
    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("characterMagicGrade");
        public readonly Color _textColor = r.Color("textColor");
    }
}
