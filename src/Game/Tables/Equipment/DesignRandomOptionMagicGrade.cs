/*
 * Finds the display data of a grade by the grade number itself; name is a number, while textColor
 * is kept as text.
 */
namespace Brimoth;

/// <summary>Name and colour of the grades of random options.</summary>
public sealed class DesignRandomOptionMagicGrade()
    : KeyTable<int, DesignRandomOptionMagicGrade.Data>(r => new Data(r), row => row.randomOptionMagicGrade)
{
    public sealed class Data(RowReader r)
    {
        public readonly int randomOptionMagicGrade = r.Int("randomOptionMagicGrade");
        public readonly int name = r.Int("name");
        public readonly string textColor = r.Text("textColor");
    }
}
