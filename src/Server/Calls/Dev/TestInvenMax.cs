/*
 * Sets both inventory limits of the user, for items and for heroes, to the same fixed number.
 */
namespace Brimoth.GameServer;

public sealed class TestInvenMax : DevRule<TestInvenMaxReq, TestInvenMaxAck>
{
    private const int Places = 9999;

    protected override TestInvenMaxAck Change(Call call, TestInvenMaxReq request)
    {
        call.User._itemInvenMax = call.User._charInvenMax = Places;
        return new();
    }
}
