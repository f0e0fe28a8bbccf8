namespace Brimoth;

public sealed class WWWEquipLegend : WWWData<EquipLegendReq, EquipLegendAck>;

public sealed class EquipLegendReq : ReqParam
{
    /// <summary>0 takes off the one worn.</summary>
    public int _legendEquipId;
    public int _prevLegendEquipId;
}

public sealed class EquipLegendAck : AckParam
{
    /// <summary>Every one worn.</summary>
    public List<int> _legendEquipId = [];
}
