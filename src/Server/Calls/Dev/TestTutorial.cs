/*
 * Removes the client saves of the listed types or, without a list, those from Tutorial to
 * Tutorial_Max, both ends included.
 */
namespace Brimoth.GameServer;

/// <summary>An empty list stands for all.</summary>
public sealed class TestTutorial : DevRule<TestTutorialReq, TestTutorialAck>
{
    protected override TestTutorialAck Change(Call call, TestTutorialReq request)
    {
        call.Account.Get<ClientSaveGetAck>()._clientSaves.RemoveAll(save => request._tutorial.Count > 0
            ? request._tutorial.Contains(save._type)
            : (ClientSave.eType)save._type is >= ClientSave.eType.Tutorial and <= ClientSave.eType.Tutorial_Max);
        return new();
    }
}
