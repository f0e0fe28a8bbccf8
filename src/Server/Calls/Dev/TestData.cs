namespace Brimoth.GameServer;

/// <summary>Strength follows from the records, so there is nothing to set.</summary>
public sealed class TestData : DevRule<TestDataReq, TestDataAck>
{
    protected override TestDataAck Change(Call call, TestDataReq request) => new();
}
