/*
 * Finds buffs by their own index or, through a scan of the rows, by group; the conditions of each
 * are gathered from numbered columns into one list.
 */
namespace Brimoth;

/// <summary>The buffs of a group, each with up to fifteen conditions.</summary>
public sealed class DesignEventBuff() : KeyTable<long, DesignEventBuff.Data>(r => new Data(r), row => row._idx)
{
    private const int MaxConditions = 15;

    /// <summary>
    /// Builds a new list on each call; an unknown group gives an empty one, not null.
    /// </summary>
    public List<Data> GetDataList(long groupId) => [.. Indexed.Where(row => row._groupId == groupId)];

    public sealed class Data(RowReader r)
    {
        public readonly long _idx = r.Long("idx");
        public readonly long _groupId = r.Long("groupId");
        public readonly int _orderNumber = r.Int("orderNumber");
        public readonly string _strNameList = r.Text("strNameList");
        public readonly int _type = r.Int("type");
        public readonly string _strValueList = r.Text("strValueList");

        /// <summary>
        /// Column numbers start at 1 and list positions at 0, so conditionType1 is at position 0
        /// and conditionType15 at 14.
        /// </summary>
        public readonly List<(int Type, string ValueList)> _conditions =
            [.. Enumerable.Range(1, MaxConditions).Select(i => (r.Int($"conditionType{i}"), r.Text($"strConditionValueList{i}")))];
    }
}
