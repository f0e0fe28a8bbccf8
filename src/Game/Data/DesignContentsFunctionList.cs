namespace Brimoth;

/// <summary>The lines of the hero statistics, in the order in which they are shown.</summary>
public sealed class DesignContentsFunctionList()
    : KeyTable<FunctionType, DesignContentsFunctionList.Data>(r => new Data(r), row => row._type)
{
    public override void CalcData()
    {
        base.CalcData();
        _data.Sort((a, b) => a._order.CompareTo(b._order));
    }

    public sealed class Data(RowReader r)
    {
        public readonly FunctionType _type = r.Enum<FunctionType>("type");
        public readonly int _condition = r.Int("condition");
        public readonly int _order = r.Int("order");
        public readonly int _name = r.Int("name");

        /// <summary>"unit", "unit%" or a format.</summary>
        public readonly string _value = r.Text("value");
    }
}
