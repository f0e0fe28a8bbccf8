/*
 * Removes the client saves whose type is in the request's list; an empty list removes nothing.
 */
namespace Brimoth.GameServer;

public sealed class TestResetScenario : DevRule<TestResetScenarioReq, TestResetScenarioAck>
{
    protected override TestResetScenarioAck Change(Call call, TestResetScenarioReq request)
    {
        call.Account.Get<ClientSaveGetAck>()._clientSaves.RemoveAll(save => request._scenario.Contains(save._type));
        return new();
    }
}
