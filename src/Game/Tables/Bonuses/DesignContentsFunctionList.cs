namespace Brimoth;

/// <summary>The lines of the hero statistics, in the order in which they are shown: that of the file, unless a row has a cell "order".</summary>
public sealed class DesignContentsFunctionList : Table<DesignContentsFunctionList.Data>
{
    public override void CalcData()
    {
        // List.Sort would shuffle rows of equal order.
        List<Data> sorted = [.. _data.OrderBy(static line => line._order)];
        _data.Clear();
        _data.AddRange(sorted);
    }

    protected override Data Read(RowReader row) => new(row);

    public sealed class Data(RowReader r)
    {
        public readonly FunctionType _type = r.Enum<FunctionType>("type");
        public readonly int _condition = r.Int("condition");
        public readonly int _order = r.Int("order");

        /// <summary>The text number of the heading above the line and its neighbours.</summary>
        public readonly int _group = r.Int("group");
        public readonly int _name = r.Int("name");

        /// <summary>"unit", "unit%" or a format.</summary>
        public readonly string _value = r.Text("value");
        public readonly SpriteData _sprite = r.Sprite("folder", "atlas", "image");
    }
}
