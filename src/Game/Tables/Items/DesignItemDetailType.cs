/*
 * Loads the kinds of items and finds a row by _itemDetailType, not by _id; the first row of a kind
 * wins. The constants give code names for such numbers, so comparisons need no bare literals.
 */
namespace Brimoth;

/// <summary>Names of the kinds of items that bonuses aim at.</summary>
public sealed class DesignItemDetailType()
    : KeyTable<int, DesignItemDetailType.Data>(r => new Data(r), row => row._itemDetailType)
{
    public const int Currency = 1;
    public const int Tickets = 2;
    public const int SummonTickets = 3;
    public const int Materials = 4;
    public const int Boxes = 5;
    public const int SkillBooks = 11;
    public const int Friends = 12;

    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _itemDetailType = r.Int("itemDetailType");
        public readonly int _name = r.Int("name");
    }
}
