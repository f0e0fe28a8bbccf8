/*
 * Finds an account's client saves by type and writes them. Set adds a missing record before
 * filling it, so there is one for each type, and keeps the value it replaces.
 */
namespace Brimoth.GameServer;

public static class ClientSaves
{
    public static ClientSave? Find(this Account account, int type) =>
        account.Get<ClientSaveGetAck>()._clientSaves.Find(save => save._type == type);

    public static void Set(this Account account, int type, string value, DateTime now)
    {
        var save = account.Find(type);
        if (save is null)
        {
            save = new() { _userId = account.Id, _type = type };
            account.Get<ClientSaveGetAck>()._clientSaves.Add(save);
        }

        (save._prevValue, save._prevUpdateTime) = (save._value, save._updateTime);
        (save._value, save._updateTime) = (value, now);
    }
}
