namespace Brimoth;

public sealed class WWWTestCharacteristic : WWWData<TestCharacteristicReq, TestCharacteristicAck>;

public sealed class TestCharacteristicReq : ReqParam
{
    public int _id;
    public int _level;
}

public sealed class TestCharacteristicAck : AckParam
{
    public List<CharacteristicData> _list = [];
}
